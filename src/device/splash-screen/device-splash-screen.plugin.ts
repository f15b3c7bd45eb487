import { SplashScreen } from '@capacitor/splash-screen';
import type { DeviceSplashScreen } from './device-splash-screen';

/** In a browser there is nothing to hide, and the plugin says so by doing nothing. */
export class DeviceSplashScreenPlugin implements DeviceSplashScreen {
  hide(): Promise<void> {
    return SplashScreen.hide();
  }
}
