import { CapacitorNfc } from '@capgo/capacitor-nfc';
import type { DeviceListener } from '../app-life-cycle/device-app';
import type { DeviceNfc, NfcTag } from './device-nfc';

export class DeviceNfcPhone implements DeviceNfc {
  async isSupported(): Promise<boolean> {
    return (await CapacitorNfc.isSupported()).supported;
  }

  async isEnabled(): Promise<boolean> {
    return (await CapacitorNfc.getStatus()).status !== 'NFC_DISABLED';
  }

  openSettings(): Promise<void> {
    return CapacitorNfc.showSettings();
  }

  onTag(listener: (tag: NfcTag) => void): Promise<DeviceListener> {
    return CapacitorNfc.addListener('nfcEvent', ({ tag }) => listener(tag));
  }

  onScanEnd(listener: () => void): Promise<DeviceListener> {
    return CapacitorNfc.addListener('nfcSessionEnd', listener);
  }

  start(prompt: string): Promise<void> {
    return CapacitorNfc.startScanning({
      alertMessage: prompt,
      invalidateAfterFirstRead: false,
      iosSessionType: 'ndef',
    });
  }

  stop(): Promise<void> {
    return CapacitorNfc.stopScanning();
  }
}
