import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { isPhoneShell } from '../phone-shell';

/** Background position tracking on Android needs the Google services. The app's own plugin looks for them. */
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
