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
  /** The name of a sound file. Without it the system's sound is used. */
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
  /** Called when a message comes while the app is running. */
  received: (message: PushMessage) => void;
  /** Called when the agent has reacted to a notification. A tap has the id "tap". */
  actionPerformed: (actionId: string, message: PushMessage) => void;
}

@Injectable({
  providedIn: 'root',
  useFactory: () =>
    isPhoneShell() ? new DevicePushNotificationsPhone() : new DevicePushNotificationsBrowser(),
})
export abstract class DevicePushNotifications {
  /** Returns none on other platforms than Android. */
  abstract channelIds(): Promise<string[]>;
  abstract createChannel(channel: PushChannel): Promise<void>;
  /** The returned handle removes all four listeners. */
  abstract listen(listeners: PushListeners): Promise<DeviceListener>;
  /** "prompt" when the agent has not been asked yet. */
  abstract permission(): Promise<string>;
  abstract requestPermission(): Promise<string>;
  /** The listeners get a token or an error later. */
  abstract register(): Promise<void>;
  /** Ends all messages until `register` is called again. */
  abstract unregister(): Promise<void>;
  abstract removeAllDelivered(): Promise<void>;
}
