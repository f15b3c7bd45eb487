import { Subject } from 'rxjs';
import type { DeviceListener } from '../app-life-cycle/device-app';
import type { DeviceNfc, NfcTag } from './device-nfc';

/** A reader to which a test holds tags. */
export class DeviceNfcFake implements DeviceNfc {
  readonly tags$ = new Subject<NfcTag>();
  readonly scanEnds$ = new Subject<void>();
  supported = true;
  enabled = true;
  isScanning = false;
  /** While set, no scan can be started. */
  startError?: Error;

  async isSupported(): Promise<boolean> {
    return this.supported;
  }

  async isEnabled(): Promise<boolean> {
    return this.enabled;
  }

  async openSettings(): Promise<void> {
    this.enabled = true;
  }

  async onTag(listener: (tag: NfcTag) => void): Promise<DeviceListener> {
    const subscription = this.tags$.subscribe(listener);
    return { remove: async () => subscription.unsubscribe() };
  }

  async onScanEnd(listener: () => void): Promise<DeviceListener> {
    const subscription = this.scanEnds$.subscribe(listener);
    return { remove: async () => subscription.unsubscribe() };
  }

  async start(): Promise<void> {
    if (this.startError) throw this.startError;
    this.isScanning = true;
  }

  async stop(): Promise<void> {
    this.isScanning = false;
  }
}
