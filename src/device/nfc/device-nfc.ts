import { Injectable } from '@angular/core';
import type { DeviceListener } from '../app-life-cycle/device-app';
import { isPhoneShell } from '../phone-shell';
import { DeviceNfcBrowser } from './device-nfc.browser';
import { DeviceNfcPhone } from './device-nfc.phone';

export interface NdefRecord {
  /** The record's type name format, from 0 to 7. */
  tnf: number;
  type: number[];
  payload: number[];
}

export interface NfcTag {
  ndefMessage?: NdefRecord[] | null;
  /** Android's names of the tag's technologies. */
  techTypes?: string[];
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceNfcPhone() : new DeviceNfcBrowser()),
})
export abstract class DeviceNfc {
  /** Whether the device has a reader, even if it is switched off. */
  abstract isSupported(): Promise<boolean>;
  abstract isEnabled(): Promise<boolean>;
  abstract openSettings(): Promise<void>;
  abstract onTag(listener: (tag: NfcTag) => void): Promise<DeviceListener>;
  /** Called on iOS when the system's sheet closes. */
  abstract onScanEnd(listener: () => void): Promise<DeviceListener>;
  /** Reads tags until it is stopped. iOS shows the prompt on its sheet. */
  abstract start(prompt: string): Promise<void>;
  abstract stop(): Promise<void>;
}
