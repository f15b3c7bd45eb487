import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { isPhoneShell } from '../phone-shell';

/**
 * Position tracking in the background needs the Google services on Android. The app's own plugin finds out whether the
 * phone has them.
 */
@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceGoogleServices =>
    isPhoneShell()
      ? registerPlugin<DeviceGoogleServices>('GmsChecker')
      : { isAvailable: () => Promise.resolve({ available: false }) },
})
export abstract class DeviceGoogleServices {
  abstract isAvailable(): Promise<{ available: boolean }>;
}
