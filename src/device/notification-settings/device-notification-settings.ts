import { Injectable } from '@angular/core';
import { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings';
import { isPhoneShell } from '../phone-shell';

@Injectable({ providedIn: 'root', useFactory: () => ({ open }) satisfies DeviceNotificationSettings })
export abstract class DeviceNotificationSettings {
  /** Opens the system's page with this app's notification settings; false where there is none. */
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
