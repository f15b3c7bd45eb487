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
  /** The work is the whole app's, such as a sign-out: nobody leaves it, and the overlay outlives its page. */
  holdsApp?: boolean;
}

/** A work that ends sooner needs no overlay. */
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
   * Takes no more taps while the work runs, whatever comes of it, and draws the overlay once it lasts. The agent can
   * leave the page or modal meanwhile, and the overlay goes with it. Works may overlap and contain others.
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

  /** Takes effect a little later, so that an overlay that is wanted again at once doesn't flicker. */
  hide(delay = HIDE_DELAY_MS): void {
    clearTimeout(this.scheduledHide);
    this.letTakeKeyboard(false);
    this.scheduledHide = setTimeout(() => (this.runningHide = this.close()), delay);
  }

  /** Answers what ends it, which counts once. */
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
      // As long as the overlay stands there it also keeps the focus.
      this.isVisible.pipe(first((isVisible) => !isVisible)).subscribe(freeTaps);
    };
  }

  /** While another overlay was still going the work may have ended, and nobody would take this one down. */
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
        // It would take the keyboard from whatever the work has opened.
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
      // One that nobody holds any more would stay in front of the agent for ever.
      await (await this.loadingController.getTop())?.dismiss();
    } catch (error) {
      console.warn('LoaderProvider hide error', error);
    } finally {
      this.forget(this.overlay);
    }
  }

  /** At the end of its opening, when it would take the keys from the form that the work has opened meanwhile. */
  private letTakeKeyboard(isWanted: boolean): void {
    if (this.overlay) this.overlay.keyboardClose = isWanted;
  }

  private forget(overlay: HTMLIonLoadingElement | undefined): void {
    if (this.overlay !== overlay) return;
    this.overlay = undefined;
    this.isVisible.next(false);
  }
}
