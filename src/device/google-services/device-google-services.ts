import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

/**
 * Position tracking in the background needs the Google services on Android. The app's own plugin finds out whether the
 * phone has them.
 */
@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceGoogleServices =>
    Capacitor.getPlatform() === 'android'
      ? registerPlugin<DeviceGoogleServices>('GmsChecker')
      : { isAvailable: () => Promise.resolve({ available: false }) },
})
export abstract class DeviceGoogleServices {
  abstract isAvailable(): Promise<{ available: boolean }>;
}
