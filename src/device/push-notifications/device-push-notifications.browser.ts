import type { DeviceListener } from '../app-life-cycle/device-app';
import type { DevicePushNotifications } from './device-push-notifications';

/** A page gets no push messages, so the agent is not asked for permission. */
export class DevicePushNotificationsBrowser implements DevicePushNotifications {
  channelIds(): Promise<string[]> {
    return Promise.resolve([]);
  }

  createChannel(): Promise<void> {
    return Promise.resolve();
  }

  listen(): Promise<DeviceListener> {
    return Promise.resolve({ remove: () => Promise.resolve() });
  }

  permission(): Promise<string> {
    return Promise.resolve('denied');
  }

  requestPermission(): Promise<string> {
    return this.permission();
  }

  register(): Promise<void> {
    return Promise.resolve();
  }

  unregister(): Promise<void> {
    return Promise.resolve();
  }

  removeAllDelivered(): Promise<void> {
    return Promise.resolve();
  }
}
