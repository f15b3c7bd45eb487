import { inject, Injectable, Injector } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';

/** The framework's alert is large, so it loads with the first one and not with the sign-in page. */
@Injectable({ providedIn: 'root' })
export class AlertPresenter {
  private readonly injector = inject(Injector);

  private opening?: { text: string; alert: Promise<HTMLIonAlertElement> };

  /** Answers the alert once it is shown. An impatient second tap gets the alert of the first. */
  present(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const text = JSON.stringify([options.header, options.message]);
    if (this.opening?.text === text) return this.opening.alert;
    const opening = { text, alert: this.open(options) };
    this.opening = opening;
    const end = () => {
      if (this.opening === opening) this.opening = undefined;
    };
    opening.alert.then(end, end);
    return opening.alert;
  }

  private async open(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create(options);
    await alert.present();
    return alert;
  }
}
