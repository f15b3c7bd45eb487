import { type Plugin, Refusal, type RunningApp } from '../plugin';
import { isUnanswered } from './location-permission';

const PLUGIN = 'PushNotifications';

export interface Message {
  title: string;
  body: string;
  data: Record<string, string>;
}

export const pushNotifications = (app: RunningApp): Plugin => {
  const { phone, notify } = app;
  let isRegistered = false;
  const common: Plugin = {
    checkPermissions: () => ({ receive: phone.permissions.notifications }),
    requestPermissions: async () => {
      const { permissions, answers } = phone;
      if (isUnanswered(permissions.notifications))
        permissions.notifications = await phone.ask(permissions.notifications, answers.notifications);
      return { receive: permissions.notifications };
    },
    unregister: () => undefined,
  };
  const tellToken = (isKept: boolean) =>
    notify(PLUGIN, 'registration', { value: '740F4707BEBCF74F' }, isKept);

  if (phone.system === 'android')
    return {
      ...common,
      register: () => void setTimeout(() => tellToken(true)),
      removeAllDeliveredNotifications: () => undefined,
      createChannel: (channel: { id: string }) => void phone.notificationChannels.set(channel.id, channel),
      listChannels: () => ({ channels: [...phone.notificationChannels.values()] }),
    };
  return {
    ...common,
    register: () =>
      void setTimeout(() => {
        isRegistered = true;
        tellToken(false);
      }),
    removeAllDeliveredNotifications: () => {
      if (!isRegistered) throw new Refusal('event capacitorDidRegisterForRemoteNotifications not called.');
    },
    createChannel: () => {
      throw new Refusal('Not available on iOS', 'UNIMPLEMENTED');
    },
    listChannels: () => {
      throw new Refusal('Not available on iOS', 'UNIMPLEMENTED');
    },
  };
};

export function receiveMessage({ phone, notify }: RunningApp, message: Message): void {
  notify(PLUGIN, 'pushNotificationReceived', { id: '1', ...message }, phone.system === 'android');
}

export function tapMessage({ phone, notify }: RunningApp, message: Message): void {
  // Of a notification that Android has shown itself, only the data arrive.
  const { data } = message;
  const notification = phone.system === 'ios' ? { id: '1', ...message } : { id: '1', data };
  notify(PLUGIN, 'pushNotificationActionPerformed', { actionId: 'tap', notification }, true);
}
