import type { DeviceListener } from '../app-life-cycle/device-app';
import type { DevicePushNotifications } from './device-push-notifications';

/** Nobody sends pushes to a page: no token comes, and the agent is asked for nothing. */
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
