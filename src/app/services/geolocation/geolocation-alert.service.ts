import { inject, Injectable } from '@angular/core';
import { AlertPresenter } from '@kit/alerts/alert-presenter';
import { DeviceGeolocation } from '@device/geolocation/device-geolocation';
import { ModalController } from '@ionic/angular/modal-controller';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslateService } from '@ngx-translate/core';

const GEOLOCATION_INFORMATION_MODAL_SHOWN_SETTING_KEY = 'geolocationInformationModalShown';
const TEXTS = 'providers.geolocation-tracking-service';

interface AlertTexts {
  header: string;
  message: string;
}

/** All messages to the agent about their position. */
@Injectable({ providedIn: 'root' })
export class GeolocationAlertService {
  private readonly alertPresenter = inject(AlertPresenter);
  private readonly device = inject(DeviceGeolocation);
  private readonly modalController = inject(ModalController);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly translate = inject(TranslateService);

  private alertPresent = false;
  /** Since the start of the app. */
  hasToldOfRefusal = false;

  /** Resolves when the alert has closed, or at once if one is open already. */
  async showNoPermissionsAlert(): Promise<void> {
    if (this.alertPresent) return;
    this.alertPresent = true;
    this.hasToldOfRefusal = true;
    try {
      if (await this.ask(this.noPermissionsAlertParams())) await this.openAppSettings();
    } finally {
      this.alertPresent = false;
    }
  }

  /** Returns whether the system may ask for the position in the background. */
  explainBackground(): Promise<boolean> {
    return this.ask(
      this.platform.isIos()
        ? this.locationAuthorizationAlertParams()
        : this.backgroundPermissionRationaleParams(),
    );
  }

  async showNotificationAboutGeoDataCollecting(): Promise<void> {
    if (!this.isNeedToShowGeolocationInformation()) return;
    const { GeodataCollectingInfoModalComponent } = await import('./geodata-collecting-info-modal.component');
    const modal = await this.modalController.create({ component: GeodataCollectingInfoModalComponent });
    await modal.present();
    await modal.onDidDismiss();
    localStorage.setItem(GEOLOCATION_INFORMATION_MODAL_SHOWN_SETTING_KEY, 'true');
  }

  isNeedToShowGeolocationInformation(): boolean {
    const isShown = localStorage.getItem(GEOLOCATION_INFORMATION_MODAL_SHOWN_SETTING_KEY) !== null;
    return !isShown && !this.platform.isIos();
  }

  openAppSettings(): Promise<void> {
    return this.device.openAppSettings();
  }

  trackingEnabledNotificationParams(): { title: string; message: string } {
    return {
      title: this.text(`${TEXTS}.notification-title`),
      message: this.text(`${TEXTS}.notification-text`),
    };
  }

  backgroundPermissionRationaleParams(): AlertTexts {
    return {
      header: this.text(`${TEXTS}.background-permission-rationale.title`),
      message: this.text(`${TEXTS}.background-permission-rationale.message`),
    };
  }

  locationAuthorizationAlertParams(): AlertTexts {
    return {
      header: this.text(`${TEXTS}.ios-location-authorization-alert.when-not-enabled-title`),
      message: this.text(`${TEXTS}.ios-location-authorization-alert.instructions`),
    };
  }

  noPermissionsAlertParams(): AlertTexts {
    return {
      header: this.text(`${TEXTS}.no-permissions-alert.title`),
      message: this.text(`${TEXTS}.no-permissions-alert.message`),
    };
  }

  private async ask(texts: AlertTexts): Promise<boolean> {
    const alert = await this.alertPresenter.present({
      ...texts,
      buttons: [
        { text: this.text('button.cancel'), role: 'cancel' },
        { text: this.text('button.go'), role: 'go' },
      ],
    });
    return (await alert.onDidDismiss()).role === 'go';
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
