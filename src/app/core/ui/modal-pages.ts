import { inject, Injectable, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';

/** Sees the answer and may keep the page open. Going back is an answer too: undefined. */
export type CanDismiss<Answer> = (answer?: Answer) => Promise<boolean>;

interface PageOptions<Answer> extends Pick<
  ModalOptions,
  'cssClass' | 'breakpoints' | 'initialBreakpoint' | 'handle' | 'injector'
> {
  canDismiss?: CanDismiss<Answer>;
}

/** Opens a component as a modal page and waits for its answer. */
@Injectable({ providedIn: 'root' })
export class ModalPages {
  private readonly modalController = inject(ModalController);

  private isOpening = false;

  /** Answers nothing when the agent went back, which leaves a value as it is. */
  async open<Answer>(
    component: Type<unknown>,
    componentProps: object,
    { canDismiss, ...options }: PageOptions<Answer> = {},
  ): Promise<Answer | undefined> {
    const modal = await this.present(
      { component, componentProps: { ...componentProps }, ...options },
      canDismiss as CanDismiss<unknown> | undefined,
    );
    return (await modal?.onDidDismiss<Answer>())?.data;
  }

  /** For a page without an answer. Done as soon as it is on the screen. */
  async show(component: Type<unknown>, componentProps: object): Promise<void> {
    await this.present({ component, componentProps: { ...componentProps } });
  }

  private async present(
    options: ModalOptions,
    canDismiss?: CanDismiss<unknown>,
  ): Promise<HTMLIonModalElement | undefined> {
    // What is tapped twice opens one page.
    if (this.isOpening) return undefined;
    this.isOpening = true;
    try {
      const modal = await this.modalController.create(options);
      if (canDismiss) askBeforeAnswer(modal, canDismiss);
      await modal.present();
      return modal;
    } finally {
      this.isOpening = false;
    }
  }
}

/**
 * The framework closes a page once, however long the question about it takes. Whoever goes back while the server is
 * silent about an answer takes that answer back.
 */
function askBeforeAnswer(modal: HTMLIonModalElement, canDismiss: CanDismiss<unknown>): void {
  const dismiss = modal.dismiss.bind(modal);
  let takeBack = (): void => undefined;
  modal.canDismiss = (answer?: unknown) => {
    if (answer === undefined) return canDismiss();
    const takenBack = new Promise<boolean>((resolve) => (takeBack = () => resolve(false)));
    return Promise.race([canDismiss(answer), takenBack]);
  };
  modal.dismiss = (answer?: unknown, role?: string) => {
    if (answer === undefined) takeBack();
    return dismiss(answer, role);
  };
}
