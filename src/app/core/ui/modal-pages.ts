import { inject, Injectable, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { askBeforeAnswer, type CanDismiss } from '@kit/services/ask-before-answer';

export type { CanDismiss };

interface PageOptions<Answer> extends Pick<
  ModalOptions,
  'cssClass' | 'breakpoints' | 'initialBreakpoint' | 'handle' | 'injector'
> {
  canDismiss?: CanDismiss<Answer>;
  /**
   * Doesn't wait until the page is gone. For work of the agent that is to be stored: the app may end while the page
   * still slides away.
   */
  answersAtOnce?: boolean;
}

/** Opens a component as a modal page and waits for its answer. */
@Injectable({ providedIn: 'root' })
export class ModalPages {
  private readonly modalController = inject(ModalController);

  private opening?: object;

  /** Answers nothing when the agent went back, which leaves a value as it is. */
  async open<Answer>(
    component: Type<unknown>,
    componentProps: object,
    { canDismiss, answersAtOnce, ...options }: PageOptions<Answer> = {},
  ): Promise<Answer | undefined> {
    const modal = await this.present(
      { component, componentProps: { ...componentProps }, ...options },
      canDismiss as CanDismiss<unknown> | undefined,
    );
    return (await (answersAtOnce ? modal?.onWillDismiss<Answer>() : modal?.onDidDismiss<Answer>()))?.data;
  }

  /** For a page without an answer. Done as soon as it is on the screen. */
  async show(component: Type<unknown>, componentProps: object): Promise<void> {
    await this.present({ component, componentProps: { ...componentProps } });
  }

  private async present(
    options: ModalOptions,
    canDismiss?: CanDismiss<unknown>,
  ): Promise<HTMLIonModalElement | undefined> {
    // What is tapped twice opens one page. Once that covers the screen, the next tap is one on the page itself.
    if (this.opening) return undefined;
    const opening = (this.opening = {});
    const end = () => {
      if (this.opening === opening) this.opening = undefined;
    };
    try {
      const modal = await this.modalController.create(options);
      modal.addEventListener('ionModalWillPresent', end, { once: true });
      if (!options.breakpoints) keepOpenAtStrayTap(modal);
      if (canDismiss) askBeforeAnswer(modal, canDismiss);
      await modal.present();
      return modal;
    } finally {
      end();
    }
  }
}

/** A tablet shows the page around a form. A tap that goes astray there must not close it with all that was typed. */
function keepOpenAtStrayTap(modal: HTMLIonModalElement): void {
  modal.addEventListener('ionBackdropTap', (event) => event.stopPropagation(), { capture: true });
}
