import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceCodeScannerPhone } from './device-code-scanner.phone';

@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceCodeScanner =>
    isPhoneShell() ? new DeviceCodeScannerPhone() : { scan: () => Promise.resolve(typedCode()) },
})
export abstract class DeviceCodeScanner {
  /** Reads a QR code or barcode with the camera. Returns nothing when the agent closed the scanner. */
  abstract scan(): Promise<string | undefined>;
}

/** In a browser the code is typed or pasted. Tests fill in the dialog. */
function typedCode(): string | undefined {
  return window.prompt('QR / barcode')?.trim() || undefined;
}
