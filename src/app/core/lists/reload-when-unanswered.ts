import { DestroyRef, inject } from '@angular/core';
import { EventsBus } from '@app/core/ui/events-bus';

/** The list must know what the server made of a change, also where the agent never heard of it. */
export function reloadWhenUnanswered(reload: () => unknown): void {
  const unanswered = inject(EventsBus).subscribe('unanswered:change', reload);
  inject(DestroyRef).onDestroy(() => unanswered.unsubscribe());
}
