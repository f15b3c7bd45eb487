import { inject, Injectable } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';
import { ActionsPopoverComponent } from './actions-popover.component';
import type { PopoverAction } from './popover-action';

@Injectable({ providedIn: 'root' })
export class ActionsPopoverController {
  private readonly popoverController = inject(PopoverController);

  /**
   * Opens a menu at the tapped place, over a backdrop.
   *
   * @param cssClass "with-text-wrap" for long entries.
   */
  async open(event: Event, actions: PopoverAction[], cssClass?: string): Promise<HTMLIonPopoverElement> {
    const popover = await this.popoverController.create({
      component: ActionsPopoverComponent,
      componentProps: { actions },
      event,
      // The place of the tap itself is unknown when a key made it.
      reference: 'trigger',
      showBackdrop: true,
      alignment: 'end',
      cssClass,
    });
    await popover.present();
    return popover;
  }
}
