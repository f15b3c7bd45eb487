import type {
  CapacitorBarcodeScannerOptions,
  CapacitorBarcodeScannerPlugin,
} from '@capacitor/barcode-scanner';
import { registerPlugin } from '@capacitor/core';
import type { DeviceCodeScanner } from './device-code-scanner';

/** The package's own door brings a large library for browsers along, also for the names of these numbers. */
const plugin = registerPlugin<CapacitorBarcodeScannerPlugin>('CapacitorBarcodeScanner');
const [ALL_KINDS, BACK_CAMERA, PORTRAIT] = [17, 1, 1];
/** The plugin takes a blank for "no text". */
const NO_TEXT = ' ';
const CANCELLED = 'OS-PLUG-BARC-0006';

export class DeviceCodeScannerPhone implements DeviceCodeScanner {
  async scan(): Promise<string | undefined> {
    const options: CapacitorBarcodeScannerOptions = {
      hint: ALL_KINDS,
      cameraDirection: BACK_CAMERA,
      scanOrientation: PORTRAIT,
      scanInstructions: NO_TEXT,
      scanText: NO_TEXT,
      scanButton: false,
    };
    try {
      return (await plugin.scanBarcode(options)).ScanResult || undefined;
    } catch (error) {
      if ((error as { code?: string }).code === CANCELLED) return undefined;
      throw error;
    }
  }
}
