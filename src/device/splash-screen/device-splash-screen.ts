import { Injectable } from '@angular/core';
import { DeviceSplashScreenPlugin } from './device-splash-screen.plugin';

@Injectable({ providedIn: 'root', useFactory: () => new DeviceSplashScreenPlugin() })
export abstract class DeviceSplashScreen {
  abstract hide(): Promise<void>;
}
