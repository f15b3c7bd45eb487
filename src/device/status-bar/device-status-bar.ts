import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceStatusBarBrowser } from './device-status-bar.browser';
import { DeviceStatusBarPhone } from './device-status-bar.phone';

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceStatusBarPhone() : new DeviceStatusBarBrowser()),
})
export abstract class DeviceStatusBar {
  /** Dark text, for light backgrounds. */
  abstract useLightStyle(): Promise<void>;
  abstract setOverlaysWebView(overlays: boolean): Promise<void>;
  abstract setBackgroundColor(color: string): Promise<void>;
}
