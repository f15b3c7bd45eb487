import { inject, Injectable, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { ModalController } from '@ionic/angular/modal-controller';
import { askBeforeClosing, type CanDismiss } from '@kit/services/ask-before-closing';

export type { CanDismiss };

interface PageOptions<Result> extends Pick<
  ModalOptions,
  'cssClass' | 'breakpoints' | 'initialBreakpoint' | 'handle' | 'injector'
> {
  canDismiss?: CanDismiss<Result>;
  /**
   * Returns before the modal has slid away. For something that must be stored, since the app may end meanwhile, and for
   * what closes or changes below the modal.
   */
  returnsAtOnce?: boolean;
}

/** Opens a component as a modal page and waits for its result. */
@Injectable({ providedIn: 'root' })
export class ModalPages {
  private readonly modalController = inject(ModalController);

  private opening?: object;

  /** Returns nothing when the agent went back; then keep the old value. */
  async open<Result>(
    component: Type<unknown>,
    componentProps: object,
    { canDismiss, returnsAtOnce, ...options }: PageOptions<Result> = {},
  ): Promise<Result | undefined> {
    const modal = await this.present(
      { component, componentProps: { ...componentProps }, ...options },
      canDismiss as CanDismiss<unknown> | undefined,
    );
    return (await (returnsAtOnce ? modal?.onWillDismiss<Result>() : modal?.onDidDismiss<Result>()))?.data;
  }

  /** For a page without a result. Resolves when the page is on the screen. */
  async show(component: Type<unknown>, componentProps: object): Promise<void> {
    await this.present({ component, componentProps: { ...componentProps } });
  }

  private async present(
    options: ModalOptions,
    canDismiss?: CanDismiss<unknown>,
  ): Promise<HTMLIonModalElement | undefined> {
    // Two quick taps open one page. As soon as the page covers the screen, the next tap belongs to the page itself.
    if (this.opening) return undefined;
    const opening = (this.opening = {});
    const menuOpener = openerOfMenu();
    const end = () => {
      if (this.opening === opening) this.opening = undefined;
    };
    try {
      const modal = await this.modalController.create(options);
      modal.addEventListener('ionModalWillPresent', end, { once: true });
      if (!options.breakpoints) keepOpenAtStrayTap(modal);
      if (canDismiss) askBeforeClosing(modal, 'with result', canDismiss);
      await modal.present();
      void modal.onDidDismiss().then(() => {
        if (document.activeElement === document.body) menuOpener?.focus();
      });
      return modal;
    } finally {
      end();
    }
  }
}

/** The entry of a menu is gone by the time the modal closes. The focus then goes back to the button that opened the menu. */
function openerOfMenu(): HTMLElement | null | undefined {
  const event = document.activeElement?.closest('ion-popover')?.event as Event | undefined;
  return (event?.target as Element | null | undefined)?.closest('button, [tabindex]');
}

/** On a tablet the page is visible around the form. A tap there must not close the form and lose what was typed. */
function keepOpenAtStrayTap(modal: HTMLIonModalElement): void {
  modal.addEventListener('ionBackdropTap', (event) => event.stopPropagation(), { capture: true });
}
