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
  /** Calls the listener whenever the app goes to the background or comes back. */
  abstract onActiveChange(listener: (isActive: boolean) => void): Promise<DeviceListener>;
  /** Calls the listener when another app opens an address with this one. */
  abstract onUrlOpen(listener: (url: string) => void): Promise<DeviceListener>;
  abstract readonly backButton$: Observable<void>;
  abstract exit(): Promise<void>;
}
