import { Injectable } from '@angular/core';
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings';
import { isPhoneShell } from '../phone-shell';

@Injectable({ providedIn: 'root', useFactory: () => ({ open }) satisfies DeviceNotificationSettings })
export abstract class DeviceNotificationSettings {
  /** Opens the notification settings of this app. Returns false where there are none. */
  abstract open(): Promise<boolean>;
}

async function open(): Promise<boolean> {
  if (!isPhoneShell()) return false;
  const { status } = await NativeSettings.open({
    optionAndroid: AndroidSettings.AppNotification,
    optionIOS: IOSSettings.AppNotification,
  });
  return status;
}
