import { DestroyRef, inject } from '@angular/core';
import type { ChangeKind } from '@app/core/records/record-changes';
import { EventsBus } from '@app/core/ui/events-bus';

/** Only the server knows where a new record stands. Its answer may come after the agent has left the form. */
export function whenCreated(kind: ChangeKind, reload: () => unknown): void {
  const created = inject(EventsBus).subscribe('created:record', (made) => made === kind && reload());
  inject(DestroyRef).onDestroy(() => created.unsubscribe());
}
