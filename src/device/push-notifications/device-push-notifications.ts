import { Injectable } from '@angular/core';
import type { DeviceListener } from '../app-life-cycle/device-app';
import { isPhoneShell } from '../phone-shell';
import { DevicePushNotificationsBrowser } from './device-push-notifications.browser';
import { DevicePushNotificationsPhone } from './device-push-notifications.phone';

export interface PushChannel {
  id: string;
  name: string;
  description: string;
  /** 3 is the platform's default. */
  importance: 1 | 2 | 3 | 4 | 5;
  vibration: boolean;
  /** The name of a sound file; the system's sound by default. */
  sound?: string;
}

export interface PushMessage {
  title?: string;
  body?: string;
  data: Record<string, unknown>;
}

export interface PushListeners {
  registration: (token: string) => void;
  registrationError: (error: string) => void;
  /** A message that reached the running app. */
  received: (message: PushMessage) => void;
  /** What the agent did to a notification; a tap is the action "tap". */
  actionPerformed: (actionId: string, message: PushMessage) => void;
}

@Injectable({
  providedIn: 'root',
  useFactory: () =>
    isPhoneShell() ? new DevicePushNotificationsPhone() : new DevicePushNotificationsBrowser(),
})
export abstract class DevicePushNotifications {
  /** Android only: elsewhere there are none. */
  abstract channelIds(): Promise<string[]>;
  abstract createChannel(channel: PushChannel): Promise<void>;
  /** The listener takes away all four at once. */
  abstract listen(listeners: PushListeners): Promise<DeviceListener>;
  /** "prompt" while the agent has not been asked yet. */
  abstract permission(): Promise<string>;
  abstract requestPermission(): Promise<string>;
  /** The platform answers later with a token or an error, to whoever listens. */
  abstract register(): Promise<void>;
  /** No message reaches the device any more until it registers again. */
  abstract unregister(): Promise<void>;
  abstract removeAllDelivered(): Promise<void>;
}
