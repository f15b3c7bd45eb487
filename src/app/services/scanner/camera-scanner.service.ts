import { inject, Injectable } from '@angular/core';
import { DeviceCodeScanner } from '@device/code-scanner/device-code-scanner';

@Injectable({ providedIn: 'root' })
export class CameraScannerService {
  private readonly deviceCodeScanner = inject(DeviceCodeScanner);

  /** Nothing when the agent closed the scanner or it failed. */
  async scan(): Promise<string | undefined> {
    try {
      return await this.deviceCodeScanner.scan();
    } catch {
      return undefined;
    }
  }
}
