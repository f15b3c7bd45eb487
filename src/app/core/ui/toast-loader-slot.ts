import { type ApplicationRef, createComponent } from '@angular/core';
import { LibToastLoaderComponent } from '@kit/loaders/lib-toast-loader.component';
import type { DownloadToast } from './toasts.service';

/** Puts the progress ring into the button that the toast keeps free for it. */
export function insertLoader(toast: DownloadToast, applicationRef: ApplicationRef): void {
  const hostElement = toast.shadowRoot?.querySelector('[data-loader-slot]');
  if (!hostElement) return;

  const loader = createComponent(LibToastLoaderComponent, {
    hostElement,
    environmentInjector: applicationRef.injector,
  });
  applicationRef.attachView(loader.hostView);
  loader.changeDetectorRef.detectChanges();
  toast.loader = loader;
  void toast.onDidDismiss().then(() => loader.destroy());
}
