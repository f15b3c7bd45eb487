import { inject, Injectable } from '@angular/core';
import type { StoredNotification } from '@app/core/database/collections';
import { DeviceInfoService } from '@app/core/device/device-info.service';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { LocalSettingsService } from '@app/core/settings/local-settings.service';
import { UserService } from '@app/core/settings/user.service';
import { NotificationsDbSource } from '@app/data/db-sources/notifications.db-source';
import { DeviceApp, type DeviceListener } from '@device/app-life-cycle/device-app';
import {
  DevicePushNotifications,
  type PushMessage,
} from '@device/push-notifications/device-push-notifications';
import { delay } from '@kit/services/delay';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslateService } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';
import { FromNotificationTransitionsService } from './from-notification-transitions.service';
import { recordNumber } from '@app/core/shared/record-number';
import { EventModel } from '@app/services/notifications/event.model';
import { EventsStateService } from '@app/services/notifications/events-state.service';
import { isPushValid, preparedNotificationParams } from './push-message';

const TAP_ACTION_ID = 'tap';
const NEED_REQUEST_NOTIFICATIONS_PERMISSION_STATUS = 'prompt';
const PUSH_CHANNEL_ID = 'push';
/** The phone shows a message over the open app for this long. Removed earlier, it would not be seen or heard. */
const SHOWN_MS = 5000;

/** Receives push messages for the signed-in agent. */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly device = inject(DevicePushNotifications);
  private readonly deviceApp = inject(DeviceApp);
  private readonly deviceInfoService = inject(DeviceInfoService);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly translate = inject(TranslateService);
  private readonly networkService = inject(NetworkService);
  private readonly localSettingsService = inject(LocalSettingsService);
  private readonly userService = inject(UserService);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly session = inject(SignedInSession);
  private readonly notificationsDbSource = inject(NotificationsDbSource);
  private readonly eventModel = inject(EventModel);
  private readonly eventsStateService = inject(EventsStateService);
  private readonly transitions = inject(FromNotificationTransitionsService);

  private appIsPaused = false;
  private isNeedToClearNotifications = false;
  private listeners: Promise<DeviceListener>[] = [];
  private reconnects?: Subscription;
  /** The phone's address that the server doesn't have yet. Without it no message comes. */
  private unsentToken?: string;

  async initPushAfterLogin(): Promise<void> {
    const { ended } = this.session;
    await this.dropEarlierMessages();
    if (!this.platform.isIos()) await this.createPushChannels();
    if (!ended.aborted) await this.initPush();
  }

  async initPush(): Promise<void> {
    const { ended } = this.session;
    // Started together: between them a second start would find nothing to turn off, and both would listen.
    await Promise.all([this.turnOffCallbacks(), this.initCallbacks(ended)]);
    await this.checkPermissionsAndRegisterNotifications(ended);
  }

  async unsubscribePushCallbacks(): Promise<void> {
    await this.turnOffCallbacks();
  }

  /**
   * The phone keeps messages and taps until somebody listens. These are for the agent who was here before, and who may
   * have signed out without a network, so that messages went on coming.
   */
  private async dropEarlierMessages(): Promise<void> {
    const drop = () => undefined;
    const nobody = { registration: drop, registrationError: drop, received: drop, actionPerformed: drop };
    await (await this.device.listen(nobody)).remove();
    // An iPhone can't do this before it has registered, but gets no such messages either.
    await this.device.removeAllDelivered().catch(() => undefined);
  }

  private async createPushChannels(): Promise<void> {
    const hasPushChannel = (await this.device.channelIds()).includes(PUSH_CHANNEL_ID);
    await this.device.createChannel({
      ...this.channelTexts('default'),
      importance: 3,
      vibration: false,
      // There is no sound of this name, so the message is silent.
      sound: ' ',
    });
    if (hasPushChannel) return;
    await this.device.createChannel({
      ...this.channelTexts(PUSH_CHANNEL_ID),
      importance: 3,
      vibration: true,
    });
  }

  private channelTexts(id: string): { id: string; name: string; description: string } {
    const text = (key: string) =>
      this.translate.instant(`android-notification-channels.${id}.${key}`) as string;
    return { id, name: text('name'), description: text('description') };
  }

  private async turnOffCallbacks(): Promise<void> {
    const listeners = this.listeners;
    this.listeners = [];
    this.reconnects?.unsubscribe();
    this.unsentToken = undefined;
    await Promise.all(listeners.map(async (listener) => (await listener).remove()));
  }

  private async initCallbacks(ended: AbortSignal): Promise<void> {
    const whileSignedIn =
      <Values extends unknown[]>(react: (...values: Values) => unknown) =>
      (...values: Values) => {
        if (!ended.aborted) void react(...values);
      };
    this.listeners = [
      this.device.listen({
        registration: whileSignedIn((token) => this.takeToken(token)),
        registrationError: (error) => console.error('Registration error:', error),
        received: whileSignedIn((message) => {
          void this.eventsStateService.reloadEventsCounts();
          return this.performPushEvent(message);
        }),
        actionPerformed: whileSignedIn((actionId, message) =>
          this.performPushEvent(message, actionId === TAP_ACTION_ID),
        ),
      }),
      this.deviceApp.onActiveChange((isActive) => {
        this.appIsPaused = !isActive;
        if (!isActive) return;
        void this.removeDeliveredNotifications();
        this.sendUnsentToken();
      }),
    ];
    this.reconnects = this.networkService.onConnect$.subscribe(() => this.sendUnsentToken());
    await Promise.all(this.listeners);
  }

  private async checkPermissionsAndRegisterNotifications(ended: AbortSignal): Promise<void> {
    if ((await this.device.permission()) === NEED_REQUEST_NOTIFICATIONS_PERMISSION_STATUS)
      await this.device.requestPermission();
    // The agent may have signed out before answering the phone's question.
    if (!ended.aborted) await this.device.register();
  }

  private async takeToken(token: string): Promise<void> {
    void this.sendTokenToBackend(token);
    if (this.isNeedToClearNotifications) await this.removeDeliveredNotifications();
  }

  private sendUnsentToken(): void {
    if (this.unsentToken) void this.sendTokenToBackend(this.unsentToken);
  }

  private async sendTokenToBackend(token: string): Promise<void> {
    const { user } = this.currentUserProvider;
    this.unsentToken = token;
    if (!user || !this.networkService.hasConnection()) return;
    const outcome = await this.userService.setPushInfo(user.sequential_id, {
      token,
      mobile_push_sound: this.localSettingsService.settings.iosNotificationSound,
      mobile_push_platform: this.platform.isIos() ? 'ios' : 'android',
      device_uuid: this.deviceInfoService.getDeviceUuid(),
      channel_id: PUSH_CHANNEL_ID,
    });
    if (outcome.kind === 'done' && this.unsentToken === token) this.unsentToken = undefined;
  }

  private async performPushEvent(message: PushMessage, isTapped = false): Promise<void> {
    const record = preparedNotificationParams(message);
    if (!record || !isPushValid(record)) return;
    if (isTapped) {
      const event = recordNumber(record.event_id);
      if (event) void this.eventModel.readEvent(event);
      void this.transitions.openPage(record);
    }
    this.notificationsDbSource.saveNotification(record as StoredNotification);
    if (!isTapped) await delay(SHOWN_MS);
    if (!this.appIsPaused) await this.removeDeliveredNotifications();
  }

  private async removeDeliveredNotifications(): Promise<void> {
    const { user } = this.currentUserProvider;
    if (!user || !this.networkService.hasConnection()) return;
    const device_uuid = this.deviceInfoService.getDeviceUuid();
    void this.userService.resetNotificationsCount(user.sequential_id, { device_uuid });
    this.isNeedToClearNotifications = await this.device.removeAllDelivered().then(
      () => false,
      () => true,
    );
  }
}
