import { DestroyRef, inject } from '@angular/core';
import { EventsBus } from '@app/core/ui/events-bus';

/** The agent who never heard what became of a new record is sent to the list, which must then know it. */
export function reloadWhenUnanswered(reload: () => unknown): void {
  const unanswered = inject(EventsBus).subscribe('unanswered:creation', reload);
  inject(DestroyRef).onDestroy(() => unanswered.unsubscribe());
}
