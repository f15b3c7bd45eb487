import type { DeviceListener } from '../app-life-cycle/device-app';
import type {
  DevicePushNotifications,
  PushChannel,
  PushListeners,
  PushMessage,
} from './device-push-notifications';

/** A push platform whose messages a test sends to everybody in `listeners`. */
export class DevicePushNotificationsFake implements DevicePushNotifications {
  readonly channels: PushChannel[] = [];
  readonly listeners = new Set<PushListeners>();
  /** Messages that were tapped while nobody listened. */
  readonly tapped: PushMessage[] = [];
  permissionState = 'granted';
  permissionRequests = 0;
  isRegistered = false;
  /** Notifications in the system's tray. */
  delivered = 0;
  /** While set, the tray can't be emptied. */
  trayError?: Error;

  async channelIds(): Promise<string[]> {
    return this.channels.map(({ id }) => id);
  }

  async createChannel(channel: PushChannel): Promise<void> {
    this.channels.push(channel);
  }

  async listen(listeners: PushListeners): Promise<DeviceListener> {
    this.listeners.add(listeners);
    this.tapped.splice(0).forEach((message) => listeners.actionPerformed('tap', message));
    return { remove: async () => void this.listeners.delete(listeners) };
  }

  async permission(): Promise<string> {
    return this.permissionState;
  }

  async requestPermission(): Promise<string> {
    this.permissionRequests++;
    return this.permissionState;
  }

  async register(): Promise<void> {
    this.isRegistered = true;
    this.listeners.forEach(({ registration }) => registration('push-token'));
  }

  async unregister(): Promise<void> {
    this.isRegistered = false;
  }

  async removeAllDelivered(): Promise<void> {
    if (this.trayError) throw this.trayError;
    this.delivered = 0;
  }
}
