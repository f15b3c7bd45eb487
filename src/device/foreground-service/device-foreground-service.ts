import { Injectable } from '@angular/core';
import { ForegroundService } from '@capawesome-team/capacitor-android-foreground-service';
import { Capacitor } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';

const NOTIFICATION_ID = 1;
const CHANNEL_ID = 'default';

/**
 * Keeps Android from ending the app while the agent uses another one, and shows a notification meanwhile. Other
 * platforms don't need it.
 */
@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceForegroundService =>
    Capacitor.getPlatform() === 'android'
      ? { start: startOnAndroid, stop: () => ForegroundService.stopForegroundService() }
      : { start: () => Promise.resolve(), stop: () => Promise.resolve() },
})
export abstract class DeviceForegroundService {
  abstract start(title: string, text: string, icon: string): Promise<void>;
  abstract stop(): Promise<void>;
}

async function startOnAndroid(title: string, body: string, smallIcon: string): Promise<void> {
  // Android ends an app whose notification names a missing channel. After an interrupted sign-in there is none.
  const { channels } = await PushNotifications.listChannels();
  if (!channels.some(({ id }) => id === CHANNEL_ID)) throw new Error('The notification has no channel yet');
  await ForegroundService.startForegroundService({
    ...{ id: NOTIFICATION_ID, notificationChannelId: CHANNEL_ID },
    ...{ title, body, smallIcon },
  });
}
