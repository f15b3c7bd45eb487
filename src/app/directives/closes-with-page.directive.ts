import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { IonPopover } from '@ionic/angular/ion-popover';
import { fromEvent } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

/**
 * Closes a popover when the agent leaves its page. Neither a flag nor the end of the page would close it: an open
 * popover lies beside the page in the document, and a page that is being left is no longer drawn.
 */
@Directive({ selector: 'ion-popover[closesWithPage]' })
export class ClosesWithPageDirective {
  constructor() {
    const popover = inject(IonPopover);
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // Not found by the class `ion-page`: a new page may get it later, and the frame inside the page has it too, but
      // no events.
      const page = nativeElement.closest(':is(ion-router-outlet, ion-modal) > *');
      if (!page) return;
      fromEvent(page, 'ionViewWillLeave')
        .pipe(takeUntilDestroyed(destroyRef))
        .subscribe(() => void popover.dismiss());
    });
  }
}
