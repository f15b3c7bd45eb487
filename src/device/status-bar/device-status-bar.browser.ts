import type { DeviceStatusBar } from './device-status-bar';

/** A browser has no status bar that a page could change. */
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
