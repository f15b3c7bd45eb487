import { afterNextRender, DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { IonPopover } from '@ionic/angular/ion-popover';
import { fromEvent } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

/**
 * Takes a popover away when its page is left. An open one lies beside the page in the document, and a page that is
 * being left is no longer drawn, so neither a flag nor the page's end would close it.
 */
@Directive({ selector: 'ion-popover[closesWithPage]' })
export class ClosesWithPageDirective {
  constructor() {
    const popover = inject(IonPopover);
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // Not by the class of pages: a new one may get it later, and the frame inside, which is told nothing, has it too.
      const page = nativeElement.closest(':is(ion-router-outlet, ion-modal) > *');
      if (!page) return;
      fromEvent(page, 'ionViewWillLeave')
        .pipe(takeUntilDestroyed(destroyRef))
        .subscribe(() => void popover.dismiss());
    });
  }
}
