import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RecordChanges } from '@app/core/records/record-changes';
import { type AppEvents, EventsBus } from '@app/core/ui/events-bus';

/**
 * To be called by the page of a card that counts what belongs to its record. Once a record was made or changed on this
 * phone, or the channel told of something else, the card is loaded anew when the agent returns to it: nobody tells
 * whose it was.
 */
export function reloadWhenOutdated(shown: { load: () => Promise<boolean> }, channel?: keyof AppEvents): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let isOutdated = false;
  const markOutdated = () => (isOutdated = true);
  inject(RecordChanges)
    .all$.pipe(takeUntilDestroyed())
    .subscribe(({ wasLoaded }) => !wasLoaded && markOutdated());
  if (channel) {
    const outdated = inject(EventsBus).subscribe(channel, markOutdated);
    inject(DestroyRef).onDestroy(() => outdated.unsubscribe());
  }
  page.addEventListener('ionViewWillEnter', () => {
    if (!isOutdated) return;
    isOutdated = false;
    void shown.load().then((isLoaded) => !isLoaded && markOutdated());
  });
}
