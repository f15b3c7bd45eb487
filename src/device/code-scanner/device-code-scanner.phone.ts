import type {
  CapacitorBarcodeScannerOptions,
  CapacitorBarcodeScannerPlugin,
} from '@capacitor/barcode-scanner';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { CameraPreview } from '@capgo/camera-preview';
import type { DeviceCodeScanner } from './device-code-scanner';
import { NoCameraAccessError } from './no-camera-access-error';

/** Not imported from the package, which would load a large library for browsers. */
const plugin = registerPlugin<CapacitorBarcodeScannerPlugin>('CapacitorBarcodeScanner');
const [ALL_KINDS, BACK_CAMERA, PORTRAIT] = [17, 1, 1];
/** For the plugin a space means "no text". */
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

/** Asked for here, since the scanner itself reports a refusal in English. */
async function askForCamera(): Promise<void> {
  const { camera } = await CameraPreview.requestPermissions({ disableAudio: true });
  if (camera !== 'granted') throw new NoCameraAccessError();
}
