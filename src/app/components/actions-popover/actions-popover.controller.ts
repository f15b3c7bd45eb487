import { inject, Injectable } from '@angular/core';
import { closeOnAbort } from '@app/core/ui/close-on-abort';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ActionsPopoverComponent } from './actions-popover.component';
import type { PopoverAction } from './popover-action';
import { POPOVERS } from './popovers';

@Injectable({ providedIn: 'root' })
export class ActionsPopoverController {
  private readonly openScreen = inject(OpenScreen);
  private readonly popoverController = inject(POPOVERS);

  private opening?: Promise<HTMLIonPopoverElement>;

  /**
   * Opens a menu where the agent tapped. A second quick tap gets the same menu. The menu closes when the agent leaves
   * the page or modal.
   */
  open(event: Event, actions: PopoverAction[]): Promise<HTMLIonPopoverElement> {
    this.opening ??= this.present(event, actions).finally(() => (this.opening = undefined));
    return this.opening;
  }

  private async present(event: Event, actions: PopoverAction[]): Promise<HTMLIonPopoverElement> {
    const left = this.openScreen.signal;
    const popover = await this.popoverController.create({
      component: ActionsPopoverComponent,
      componentProps: { actions },
      event,
      // A key press has no place on the screen, so the menu opens at the button.
      reference: 'trigger',
      showBackdrop: true,
      alignment: 'end',
      cssClass: 'with-text-wrap',
    });
    await popover.present();
    closeOnAbort(popover, left);
    return popover;
  }
}
