import { Capacitor } from '@capacitor/core';
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications';
import type { DeviceListener } from '../app-life-cycle/device-app';
import type {
  DevicePushNotifications,
  PushChannel,
  PushListeners,
  PushMessage,
} from './device-push-notifications';

export class DevicePushNotificationsPhone implements DevicePushNotifications {
  async channelIds(): Promise<string[]> {
    if (Capacitor.getPlatform() !== 'android') return [];
    const { channels } = await PushNotifications.listChannels();
    return channels.map(({ id }) => id);
  }

  async createChannel(channel: PushChannel): Promise<void> {
    if (Capacitor.getPlatform() === 'android') await PushNotifications.createChannel(channel);
  }

  async listen(listeners: PushListeners): Promise<DeviceListener> {
    const handles = await Promise.all([
      PushNotifications.addListener('registration', ({ value }) => listeners.registration(value)),
      PushNotifications.addListener('registrationError', ({ error }) => listeners.registrationError(error)),
      PushNotifications.addListener('pushNotificationReceived', (message) =>
        listeners.received(asMessage(message)),
      ),
      PushNotifications.addListener('pushNotificationActionPerformed', ({ actionId, notification }) =>
        listeners.actionPerformed(actionId, asMessage(notification)),
      ),
    ]);
    return { remove: async () => void (await Promise.all(handles.map((handle) => handle.remove()))) };
  }

  async permission(): Promise<string> {
    return (await PushNotifications.checkPermissions()).receive;
  }

  async requestPermission(): Promise<string> {
    return (await PushNotifications.requestPermissions()).receive;
  }

  register(): Promise<void> {
    return PushNotifications.register();
  }

  unregister(): Promise<void> {
    return PushNotifications.unregister();
  }

  removeAllDelivered(): Promise<void> {
    return PushNotifications.removeAllDeliveredNotifications();
  }
}

function asMessage({ title, body, data }: PushNotificationSchema): PushMessage {
  return { title, body, data: (data ?? {}) as Record<string, unknown> };
}
