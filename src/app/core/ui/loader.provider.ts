import { inject, Injectable } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { LoadingController } from '@ionic/angular/loading-controller';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, first } from 'rxjs';
import { ownMarkup } from '@kit/alerts/own-markup';
import { HeldTaps } from './held-taps';
import { OpenScreen } from './open-screen';

export type LoaderOptions = Omit<LoadingOptions, 'message'> & { message?: string };

interface WorkOptions extends LoaderOptions {
  /**
   * The work concerns the whole app, as a sign-out does: the agent can't leave, and the overlay stays when the page
   * changes.
   */
  holdsApp?: boolean;
}

/** Shorter work needs no overlay. */
const DRAW_AFTER_MS = 500;
const HIDE_DELAY_MS = 300;

/** The one full-screen loading overlay. */
@Injectable({ providedIn: 'root' })
export class LoaderProvider {
  private readonly heldTaps = inject(HeldTaps);
  private readonly loadingController = inject(LoadingController);
  private readonly openScreen = inject(OpenScreen);
  private readonly translate = inject(TranslateService);

  private readonly isVisible = new BehaviorSubject(false);
  readonly isLoaderVisible$ = this.isVisible.asObservable();

  private overlay?: HTMLIonLoadingElement;
  private opening = Promise.resolve();
  private scheduledHide?: ReturnType<typeof setTimeout>;
  private runningHide = Promise.resolve();
  private runningWorks = 0;

  /**
   * Ignores taps while the work runs, and draws the overlay when the work lasts. The agent can still leave the page or
   * modal, and the overlay then closes. Works may overlap.
   */
  async during<T>(
    work: () => T | Promise<T>,
    { holdsApp = false, ...options }: WorkOptions = {},
  ): Promise<T> {
    const release = this.hold({ backdropDismiss: !holdsApp, ...options }, holdsApp);
    const left = holdsApp ? undefined : this.openScreen.signal;
    const leave = () => release(0);
    left?.addEventListener('abort', leave);
    try {
      return await work();
    } finally {
      left?.removeEventListener('abort', leave);
      release();
    }
  }

  async show(options: LoaderOptions = {}, isWanted = () => true): Promise<void> {
    clearTimeout(this.scheduledHide);
    await this.runningHide;
    this.letTakeKeyboard(true);
    if (this.isVisible.value) return;

    this.isVisible.next(true);
    this.opening = this.open(options, isWanted);
    await this.opening;
  }

  /** Waits a little, so that an overlay that is needed again at once doesn't flicker. */
  hide(delay = HIDE_DELAY_MS): void {
    clearTimeout(this.scheduledHide);
    this.letTakeKeyboard(false);
    this.scheduledHide = setTimeout(() => (this.runningHide = this.close()), delay);
  }

  /** Returns a function that ends the hold. */
  private hold(options: LoaderOptions, isFast: boolean): (hideDelay?: number) => void {
    const freeTaps = this.heldTaps.take({ isFast });
    const drawing = setTimeout(() => void this.draw(options), DRAW_AFTER_MS);
    let isHeld = true;
    this.runningWorks++;
    return (hideDelay) => {
      if (!isHeld) return;
      isHeld = false;
      clearTimeout(drawing);
      this.runningWorks--;
      if (this.runningWorks === 0 && this.isVisible.value) this.hide(hideDelay);
      // The overlay keeps the focus until it has gone, so taps are ignored until then too.
      this.isVisible.pipe(first((isVisible) => !isVisible)).subscribe(freeTaps);
    };
  }

  /** The work may have ended while an earlier overlay was still closing, so nobody else would close this one. */
  private async draw(options: LoaderOptions): Promise<void> {
    await this.show(options, () => this.runningWorks > 0);
    if (!this.runningWorks) this.hide();
  }

  private async open(options: LoaderOptions, isWanted: () => boolean): Promise<void> {
    const defaultMessage = this.translate.instant('providers.loader-provider.loading-message') as string;
    try {
      const overlay = await this.loadingController.create({
        spinner: 'bubbles',
        ...options,
        message: ownMarkup(options.message ?? defaultMessage),
      });
      if (!isWanted()) {
        // An overlay that opens now would take the keyboard from what the work has opened.
        overlay.remove();
        return this.forget(undefined);
      }
      this.overlay = overlay;
      void overlay.onDidDismiss().then(() => this.forget(overlay));
      await overlay.present();
    } catch (error) {
      console.warn('LoaderProvider show error', error);
      this.forget(this.overlay);
    }
  }

  private async close(): Promise<void> {
    try {
      await this.opening;
      await this.overlay?.dismiss();
      // An overlay that got lost would cover the screen for ever.
      await (await this.loadingController.getTop())?.dismiss();
    } catch (error) {
      console.warn('LoaderProvider hide error', error);
    } finally {
      this.forget(this.overlay);
    }
  }

  /** While it opens, the overlay closes the keyboard, also that of a form which the work has opened meanwhile. */
  private letTakeKeyboard(isWanted: boolean): void {
    if (this.overlay) this.overlay.keyboardClose = isWanted;
  }

  private forget(overlay: HTMLIonLoadingElement | undefined): void {
    if (this.overlay !== overlay) return;
    this.overlay = undefined;
    this.isVisible.next(false);
  }
}
