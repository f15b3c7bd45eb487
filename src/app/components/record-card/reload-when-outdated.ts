import { DestroyRef, ElementRef, inject } from '@angular/core';
import { EventsBus } from '@app/core/ui/events-bus';

/**
 * To be called by the page of a card. Once something that belongs to such a record was changed elsewhere, the card is
 * loaded anew at every return to it: the channel doesn't tell whose it was.
 */
export function reloadWhenOutdated(channel: string, shown: { load: () => Promise<boolean> }): void {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let isOutdated = false;
  const outdated = inject(EventsBus).subscribe(channel, () => (isOutdated = true));
  inject(DestroyRef).onDestroy(() => outdated.unsubscribe());
  page.addEventListener('ionViewWillEnter', () => {
    if (isOutdated) void shown.load();
  });
}
