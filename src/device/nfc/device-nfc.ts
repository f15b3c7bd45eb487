import { Injectable } from '@angular/core';
import type { DeviceListener } from '../app-life-cycle/device-app';
import { isPhoneShell } from '../phone-shell';
import { DeviceNfcBrowser } from './device-nfc.browser';
import { DeviceNfcPhone } from './device-nfc.phone';

export interface NdefRecord {
  /** Type name format of the record, 0 to 7. */
  tnf: number;
  type: number[];
  payload: number[];
}

export interface NfcTag {
  ndefMessage?: NdefRecord[] | null;
  /** Android's names of what the tag can do. */
  techTypes?: string[];
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceNfcPhone() : new DeviceNfcBrowser()),
})
export abstract class DeviceNfc {
  /** Whether the device has a reader, switched on or not. */
  abstract isSupported(): Promise<boolean>;
  abstract isEnabled(): Promise<boolean>;
  abstract openSettings(): Promise<void>;
  abstract onTag(listener: (tag: NfcTag) => void): Promise<DeviceListener>;
  /** On iOS the scan ends when the system's reading sheet closes. */
  abstract onScanEnd(listener: () => void): Promise<DeviceListener>;
  /** Reads one tag after another. The prompt stands on the system's reading sheet, where there is one. */
  abstract start(prompt: string): Promise<void>;
  abstract stop(): Promise<void>;
}
