import { DOCUMENT, inject, Injectable } from '@angular/core';
import type { LoadingOptions } from '@ionic/angular';
import { LoadingController } from '@ionic/angular/loading-controller';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { ownMarkup } from '@kit/alerts/own-markup';

export type LoaderOptions = Omit<LoadingOptions, 'message'> & { message?: string };

const HIDE_DELAY_MS = 300;

/** The one full-screen loading overlay. */
@Injectable({ providedIn: 'root' })
export class LoaderProvider {
  private readonly document = inject(DOCUMENT);
  private readonly loadingController = inject(LoadingController);
  private readonly translate = inject(TranslateService);

  private readonly isVisible = new BehaviorSubject(false);
  readonly isLoaderVisible$ = this.isVisible.asObservable();

  private overlay?: HTMLIonLoadingElement;
  private opening = Promise.resolve();
  private scheduledHide?: ReturnType<typeof setTimeout>;
  private runningHide = Promise.resolve();
  private runningWorks = 0;
  private risingOverlays = 0;

  /** Keeps the overlay up while the work runs, whatever comes of it. Works may overlap and contain others. */
  async during<T>(work: () => T | Promise<T>, options: LoaderOptions = {}): Promise<T> {
    this.runningWorks++;
    try {
      await this.show(options);
      return await work();
    } finally {
      this.runningWorks--;
      if (this.runningWorks === 0) this.hide();
    }
  }

  /** The overlay takes its time to appear, and an impatient second tap must not do the work again. */
  async show(options: LoaderOptions = {}): Promise<void> {
    this.holdTaps(1);
    try {
      await this.bringUp(options);
    } finally {
      this.holdTaps(-1);
    }
  }

  /** Takes effect a little later, so that an overlay that is wanted again at once doesn't flicker. */
  hide(): void {
    clearTimeout(this.scheduledHide);
    this.scheduledHide = setTimeout(() => (this.runningHide = this.close()), HIDE_DELAY_MS);
  }

  private async bringUp(options: LoaderOptions): Promise<void> {
    clearTimeout(this.scheduledHide);
    await this.runningHide;
    if (this.isVisible.value) return;

    this.isVisible.next(true);
    this.opening = this.open(options);
    await this.opening;
  }

  private holdTaps(change: 1 | -1): void {
    this.risingOverlays += change;
    this.document.documentElement.classList.toggle('loader-rising', this.risingOverlays > 0);
  }

  private async open(options: LoaderOptions): Promise<void> {
    const defaultMessage = this.translate.instant('providers.loader-provider.loading-message') as string;
    try {
      const overlay = await this.loadingController.create({
        spinner: 'bubbles',
        ...options,
        message: ownMarkup(options.message ?? defaultMessage),
      });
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

  private forget(overlay: HTMLIonLoadingElement | undefined): void {
    if (this.overlay !== overlay) return;
    this.overlay = undefined;
    this.isVisible.next(false);
  }
}
