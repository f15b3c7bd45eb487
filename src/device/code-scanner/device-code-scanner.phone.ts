import type {
  CapacitorBarcodeScannerOptions,
  CapacitorBarcodeScannerPlugin,
} from '@capacitor/barcode-scanner';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { CameraPreview } from '@capgo/camera-preview';
import type { DeviceCodeScanner } from './device-code-scanner';
import { NoCameraAccessError } from './no-camera-access-error';

/** The package's own door brings a large library for browsers along, also for the names of these numbers. */
const plugin = registerPlugin<CapacitorBarcodeScannerPlugin>('CapacitorBarcodeScanner');
const [ALL_KINDS, BACK_CAMERA, PORTRAIT] = [17, 1, 1];
/** The plugin takes a blank for "no text". */
const NO_TEXT = ' ';
const CANCELLED = 'OS-PLUG-BARC-0006';
const NO_ACCESS = 'OS-PLUG-BARC-0007';

export class DeviceCodeScannerPhone implements DeviceCodeScanner {
  async scan(): Promise<string | undefined> {
    if (Capacitor.getPlatform() === 'android') await askForCamera();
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
      const { code } = error as { code?: string };
      if (code === CANCELLED) return undefined;
      throw code === NO_ACCESS ? new NoCameraAccessError({ cause: error }) : error;
    }
  }
}

/** Left to ask by itself, the scanner answers a refusal in English, whatever the agent speaks. */
async function askForCamera(): Promise<void> {
  const { camera } = await CameraPreview.requestPermissions({ disableAudio: true });
  if (camera !== 'granted') throw new NoCameraAccessError();
}
