import { DestroyRef, inject } from '@angular/core';
import { EventsBus } from '@app/core/ui/events-bus';

/** Loads a list or record again after a change whose answer got lost: the change may have been made. */
export function reloadWhenUnanswered(reload: () => unknown): void {
  const unanswered = inject(EventsBus).subscribe('unanswered:change', reload);
  inject(DestroyRef).onDestroy(() => unanswered.unsubscribe());
}
