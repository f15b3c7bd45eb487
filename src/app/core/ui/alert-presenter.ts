import { inject, Injectable, Injector } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';

/** The framework's alert is large, so it loads with the first one and not with the sign-in page. */
@Injectable({ providedIn: 'root' })
export class AlertPresenter {
  private readonly injector = inject(Injector);

  /** Answers the alert once it is shown. */
  async present(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create(options);
    await alert.present();
    return alert;
  }
}
