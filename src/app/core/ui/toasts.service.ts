import { ApplicationRef, type ComponentRef, inject, Injectable } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import { ToastController } from '@ionic/angular/toast-controller';
import type { LibToastLoaderComponent } from '@kit/loaders/lib-toast-loader.component';
import { ownMarkup } from '@kit/alerts/own-markup';
import { closeOnAbort } from './close-on-abort';
import './toast-icons';

export interface AppToastOptions extends Omit<ToastOptions, 'message' | 'duration'> {
  message?: string;
  /** With null the toast stays until it is closed. */
  duration?: number | null;
  /** Added to the class that all toasts of this kind have. */
  additionalClass?: string;
  /** Closes the toast when the signal aborts, so that the next agent doesn't see it. */
  until?: AbortSignal;
}

/** `loader` is missing when the caller has replaced the buttons. */
export type DownloadToast = HTMLIonToastElement & { loader?: ComponentRef<LibToastLoaderComponent> };

const DEFAULTS = { position: 'bottom', mode: 'ios', icon: 'close-outline', duration: 3000 } as const;

/** Short messages at the bottom of the screen. Callers pass translated texts. */
@Injectable({ providedIn: 'root' })
export class ToastsService {
  private readonly toastController = inject(ToastController);
  private readonly applicationRef = inject(ApplicationRef);

  async showActionCompleteToast(options: AppToastOptions): Promise<void> {
    await this.present({ cssClass: classOf('action-complete-toast', options), ...options });
  }

  async showErrorToast(options: AppToastOptions): Promise<HTMLIonToastElement> {
    const buttons = [{ icon: 'alert-circle', side: 'end' as const }];
    return this.present({ cssClass: classOf('error-toast', options), buttons, ...options });
  }

  async showWarningToast(options: AppToastOptions): Promise<HTMLIonToastElement> {
    const buttons = [{ icon: 'warning', side: 'end' as const }];
    return this.present({ ...options, cssClass: classOf('warning-toast', options), buttons });
  }

  /** Stays until it is dismissed. Its ring shows the progress, and a tap on it cancels the download. */
  async showDownloadToast(options: AppToastOptions): Promise<DownloadToast> {
    const { insertLoader } = await import('./toast-loader-slot');
    const buttons = [{ side: 'end' as const, htmlAttributes: { 'data-loader-slot': '' } }];
    return this.present(
      { cssClass: classOf('download-toast', options), buttons, duration: null, ...options },
      (toast) => insertLoader(toast, this.applicationRef),
    );
  }

  private async present(
    { additionalClass: _, message = '', duration, until, ...options }: AppToastOptions,
    prepare?: (toast: DownloadToast) => void,
  ): Promise<DownloadToast> {
    const toast: DownloadToast = await this.toastController.create({
      ...DEFAULTS,
      ...options,
      duration: duration === undefined ? DEFAULTS.duration : (duration ?? 0),
      message: ownMarkup(message),
    });
    closeOnTap(toast);
    leaveFocusOrder(toast);
    prepare?.(toast);
    await toast.present();
    if (until) closeOnAbort(toast, until);
    return toast;
  }
}

function classOf(kind: string, { additionalClass }: AppToastOptions): string {
  return additionalClass ? `${kind} ${additionalClass}` : kind;
}

/** A tap on a button keeps the framework's own behaviour. */
function closeOnTap(toast: HTMLIonToastElement): void {
  toast.addEventListener('click', (event) => {
    const isOnButton = event.composedPath().some((target) => target instanceof HTMLButtonElement);
    if (!isOnButton) void toast.dismiss();
  });
}

function leaveFocusOrder(toast: HTMLIonToastElement): void {
  [toast, ...(toast.shadowRoot?.querySelectorAll('button') ?? [])].forEach((element) =>
    element.removeAttribute('tabindex'),
  );
}
