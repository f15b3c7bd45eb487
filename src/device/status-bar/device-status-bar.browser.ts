import type { DeviceStatusBar } from './device-status-bar';

/** A browser draws its own bars. */
export class DeviceStatusBarBrowser implements DeviceStatusBar {
  useLightStyle(): Promise<void> {
    return Promise.resolve();
  }

  setOverlaysWebView(): Promise<void> {
    return Promise.resolve();
  }

  setBackgroundColor(): Promise<void> {
    return Promise.resolve();
  }
}
