import type { DeviceListener } from '../app-life-cycle/device-app';
import type { DeviceNfc } from './device-nfc';

/** A browser has no reader, so the other methods are never called. */
export class DeviceNfcBrowser implements DeviceNfc {
  isSupported(): Promise<boolean> {
    return Promise.resolve(false);
  }

  isEnabled(): Promise<boolean> {
    return Promise.resolve(false);
  }

  openSettings(): Promise<void> {
    return Promise.resolve();
  }

  onTag(): Promise<DeviceListener> {
    return Promise.resolve({ remove: () => Promise.resolve() });
  }

  onScanEnd(): Promise<DeviceListener> {
    return this.onTag();
  }

  start(): Promise<void> {
    return Promise.reject(new Error('This device has no NFC reader'));
  }

  stop(): Promise<void> {
    return Promise.resolve();
  }
}
