import { Injectable } from '@angular/core';
import { ForegroundService } from '@capawesome-team/capacitor-android-foreground-service';
import { Capacitor } from '@capacitor/core';

const NOTIFICATION_ID = 1;

/**
 * Keeps Android from ending the app while another one is in front of it, and says so in a notification. Other
 * platforms need no such thing.
 */
@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceForegroundService =>
    Capacitor.getPlatform() === 'android'
      ? {
          start: (title, body, smallIcon) =>
            ForegroundService.startForegroundService({ id: NOTIFICATION_ID, title, body, smallIcon }),
          stop: () => ForegroundService.stopForegroundService(),
        }
      : { start: () => Promise.resolve(), stop: () => Promise.resolve() },
})
export abstract class DeviceForegroundService {
  abstract start(title: string, text: string, icon: string): Promise<void>;
  abstract stop(): Promise<void>;
}
