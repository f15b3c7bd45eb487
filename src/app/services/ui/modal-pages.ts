import { inject, Injectable, type Type } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

/** Opens a component as a modal page and waits for its answer. */
@Injectable({ providedIn: 'root' })
export class ModalPages {
  private readonly modalController = inject(ModalController);

  private isOpening = false;

  /** Answers nothing when the agent went back, which leaves a value as it is. */
  async open<Answer>(component: Type<unknown>, componentProps: object): Promise<Answer | undefined> {
    // A field that is tapped twice opens one page.
    if (this.isOpening) return undefined;
    const modal = await this.present(component, componentProps);
    return (await modal.onDidDismiss<Answer>()).data;
  }

  private async present(component: Type<unknown>, componentProps: object): Promise<HTMLIonModalElement> {
    this.isOpening = true;
    try {
      const modal = await this.modalController.create({ component, componentProps: { ...componentProps } });
      await modal.present();
      return modal;
    } finally {
      this.isOpening = false;
    }
  }
}
