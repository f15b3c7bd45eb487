import type { DeviceBarcodeScanner } from './device-barcode-scanner';

/** At a desk a code is typed or pasted. */
export class DeviceBarcodeScannerBrowser implements DeviceBarcodeScanner {
  scan(): Promise<string> {
    const text = window.prompt('QR');
    return text ? Promise.resolve(text) : Promise.reject(new Error('Closed'));
  }
}
