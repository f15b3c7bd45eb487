import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { isPhoneShell } from '../phone-shell';
import { DeviceAppBrowser } from './device-app.browser';
import { DeviceAppPhone } from './device-app.phone';

export interface DeviceListener {
  remove(): Promise<void>;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceAppPhone() : new DeviceAppBrowser()),
})
export abstract class DeviceApp {
  abstract versionNumber(): Promise<string>;
  /** Whether the app is in the foreground, at every change. */
  abstract onActiveChange(listener: (isActive: boolean) => void): Promise<DeviceListener>;
  /** Addresses that other apps hand to this one. */
  abstract onUrlOpen(listener: (url: string) => void): Promise<DeviceListener>;
  abstract readonly backButton$: Observable<void>;
  abstract exit(): Promise<void>;
}
