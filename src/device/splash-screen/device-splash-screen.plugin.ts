import { SplashScreen } from '@capacitor/splash-screen';
import type { DeviceSplashScreen } from './device-splash-screen';

/** In a browser there is no launch screen, and the plugin does nothing. */
export class DeviceSplashScreenPlugin implements DeviceSplashScreen {
  hide(): Promise<void> {
    return SplashScreen.hide();
  }
}
