import { inject, Injectable } from '@angular/core';
import { DeviceNfc } from '@device/nfc/device-nfc';

@Injectable({ providedIn: 'root' })
export class NfcReader {
  private readonly nfc = inject(DeviceNfc);
  private available = false;

  /** False until `initialize` has found a reader, switched on or not. */
  get isAvailable(): boolean {
    return this.available;
  }

  /** The app starts without NFC on a device that can't tell. */
  async initialize(): Promise<void> {
    try {
      this.available = await this.nfc.isSupported();
    } catch (error) {
      console.warn('The device does not tell whether it reads NFC tags', error);
    }
  }
}
