import { DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RecordChanges } from '@app/core/records/record-changes';
import { type AppEvents, EventsBus } from '@app/core/ui/events-bus';

/**
 * For a card that shows how many records belong to its own. After any change made on this phone, or an event on the
 * `channel`, the card loads again when the agent returns to it. Call it in the page's constructor.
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
