import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceBarcodeScannerBrowser } from './device-barcode-scanner.browser';
import { DeviceBarcodeScannerPhone } from './device-barcode-scanner.phone';

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceBarcodeScannerPhone() : new DeviceBarcodeScannerBrowser()),
})
export abstract class DeviceBarcodeScanner {
  /** The text of a QR code or barcode; rejects when the agent closes the scanner. */
  abstract scan(): Promise<string>;
}
