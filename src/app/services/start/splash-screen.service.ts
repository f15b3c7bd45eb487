import { inject, Injectable } from '@angular/core';
import { DeviceSplashScreen } from '@device/splash-screen/device-splash-screen';

/** An iPhone's. The plugin's setting of this name is for Android only. */
const LAUNCH_FADE_OUT_DURATION = 200;

@Injectable({ providedIn: 'root' })
export class SplashScreenService {
  private readonly deviceSplashScreen = inject(DeviceSplashScreen);

  /** Resolves when the launch screen has faded out. */
  async hide(): Promise<void> {
    await this.deviceSplashScreen.hide();
    await new Promise((resolve) => setTimeout(resolve, LAUNCH_FADE_OUT_DURATION + 300));
  }
}
