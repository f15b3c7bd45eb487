import { inject, Injectable } from '@angular/core';
import { DeviceBarcodeScanner } from '@device/barcode-scanner/device-barcode-scanner';

@Injectable({ providedIn: 'root' })
export class CameraScannerService {
  private readonly deviceBarcodeScanner = inject(DeviceBarcodeScanner);

  /** Nothing when the agent closed the scanner or it failed. */
  async scan(): Promise<string | undefined> {
    try {
      return (await this.deviceBarcodeScanner.scan()) || undefined;
    } catch {
      return undefined;
    }
  }
}
