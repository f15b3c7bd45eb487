import { ApplicationRef, type ComponentRef, inject, Injectable } from '@angular/core';
import type { ToastOptions } from '@ionic/angular';
import { ToastController } from '@ionic/angular/toast-controller';
import type { LibToastLoaderComponent } from '@kit/loaders/lib-toast-loader.component';
import { ownMarkup } from '@kit/alerts/own-markup';
import { closeOnAbort } from './close-on-abort';
import './toast-icons';

export interface AppToastOptions extends Omit<ToastOptions, 'message' | 'duration'> {
  message?: string;
  /** Null keeps the toast until it is closed. */
  duration?: number | null;
  /** Goes beside the class of the toast's kind. */
  additionalClass?: string;
  /** Closes the toast when it aborts: one that stays must not wait for the next agent. */
  until?: AbortSignal;
}

/** Without a loader when the caller has replaced the buttons. */
export type DownloadToast = HTMLIonToastElement & { loader?: ComponentRef<LibToastLoaderComponent> };

const DEFAULTS = { position: 'bottom', mode: 'ios', icon: 'close-outline', duration: 3000 } as const;

/** The app's short messages at the bottom of the screen. Callers pass texts in the app's language. */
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

  /** Stays until it is dismissed; its ring shows how far the work is and lets the agent cancel it. */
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
