import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { LocalSettingKey, LocalSettingsService } from '@app/core/settings/local-settings.service';
import { PositionTrackingToken } from '@app/services/geolocation/position-tracking';
import { PushRegistrationToken } from '@app/services/push/push-registration';
import { DeviceNotificationSettings } from '@device/notification-settings/device-notification-settings';
import { IonContent } from '@ionic/angular/ion-content';
import { LibAlertOptionButtonComponent } from '@kit/alerts/lib-alert-option-button.component';
import { LibAlertComponent } from '@kit/alerts/lib-alert.component';
import { LibToggleComponent } from '@kit/fields/lib-toggle.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { ErrorCircle12IconComponent } from '@kit/icons/error-circle-12-icon.component';
import { GearOutlineIconComponent } from '@kit/icons/gear-outline-icon.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { LibInlineModalComponent } from '@kit/rows/lib-inline-modal.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe } from '@ngx-translate/core';
import { FileStorageModalComponent } from '../file-storage/file-storage-modal.component';

/** The settings button and the settings of this device. */
@Component({
  selector: 'app-settings-modal',
  imports: [
    ArrowRightOutline24IconComponent,
    ErrorCircle12IconComponent,
    FileStorageModalComponent,
    GearOutlineIconComponent,
    IonContent,
    LibActionItemComponent,
    LibAlertComponent,
    LibAlertOptionButtonComponent,
    LibIconButtonComponent,
    LibInlineModalComponent,
    LibPageHeaderComponent,
    LibToggleComponent,
    TranslatePipe,
  ],
  templateUrl: './settings-modal.component.html',
  styleUrl: './settings-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsModalComponent {
  protected readonly appConfig = inject(AppConfig);
  private readonly localSettingsService = inject(LocalSettingsService);
  private readonly networkService = inject(NetworkService);
  private readonly notificationSettings = inject(DeviceNotificationSettings);
  private readonly positionTracking = inject(PositionTrackingToken);
  private readonly pushRegistration = inject(PushRegistrationToken);

  protected readonly isIos = inject(PlatformDefinitionService).isIos();
  protected readonly settings = signal(this.localSettingsService.settings);

  protected readonly isOpen = signal(false);
  protected readonly isFileStorageModalOpen = signal(false);
  protected readonly isGmsUnavailableAlertOpened = signal(false);

  protected readonly isGeolocationEnabled = signal(false);
  private readonly isOnlyForegroundPermission = toSignal(this.positionTracking.isOnlyForegroundPermission$);
  protected readonly needsBackgroundPermission = computed(
    () => !this.isIos && this.isGeolocationEnabled() && this.isOnlyForegroundPermission(),
  );

  constructor() {
    this.positionTracking.isEnabledGeolocation$
      .pipe(takeUntilDestroyed())
      .subscribe((isEnabled) => this.isGeolocationEnabled.set(isEnabled));
  }

  protected toggleIosSound(): void {
    if (!this.networkService.hasConnection(true)) return;
    this.toggle('IOS_NOTIFICATION_SOUND');
    void this.pushRegistration.initPush();
  }

  protected openAndroidNotificationsSettings(): void {
    void this.notificationSettings.open();
  }

  protected async toggleGeolocation(): Promise<void> {
    if (!this.appConfig.gmsAvailable) return this.isGmsUnavailableAlertOpened.set(true);
    const state = await this.positionTracking.toggleTrackGeolocation();
    this.isGeolocationEnabled.set(state?.enabled === true);
  }

  protected requestBackgroundPermission(): void {
    void this.positionTracking.requestPermission();
  }

  protected toggle(name: keyof typeof LocalSettingKey): void {
    const key = LocalSettingKey[name];
    this.localSettingsService.changeSetting(key, !this.settings()[key]);
    this.settings.set(this.localSettingsService.settings);
  }
}
