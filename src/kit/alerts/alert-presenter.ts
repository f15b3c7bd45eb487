import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';

const loadAlerts = () => import('@ionic/angular/alert-controller');

/** Opens the framework's alerts. They are large, so they load with the first alert and not with the sign-in page. */
@Injectable({ providedIn: 'root' })
export class AlertPresenter {
  private readonly injector = inject(Injector);

  private opening?: { text: string; tapped?: Element; alert: Promise<HTMLIonAlertElement> };
  private tapped?: Element;

  constructor() {
    const remember = ({ target }: Event) => {
      const element = target as Element;
      this.tapped = element.closest('button, a, [tabindex]') ?? element;
    };
    inject(DOCUMENT).addEventListener('click', remember, true);
  }

  /** For alerts about a missing network: without one a browser can't load them. */
  async loadAhead(): Promise<void> {
    await loadAlerts().catch(() => undefined);
  }

  /**
   * Returns the alert when it is on the screen. If the same button is tapped twice, both get the same alert. Another
   * button with the same text opens another alert, since it is about another record.
   */
  present(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const text = JSON.stringify([options.header, options.message]);
    const { tapped } = this;
    if (this.opening?.text === text && this.opening.tapped === tapped) return this.opening.alert;
    const opening = { text, tapped, alert: this.open(options) };
    this.opening = opening;
    const end = () => {
      if (this.opening === opening) this.opening = undefined;
    };
    opening.alert.then(end, end);
    return opening.alert;
  }

  private async open(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await loadAlerts();
    const alert = await this.injector.get(AlertController).create(options);
    await alert.present();
    return alert;
  }
}
