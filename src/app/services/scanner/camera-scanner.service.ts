import { inject, Injectable } from '@angular/core';
import { DeviceCodeScanner } from '@device/code-scanner/device-code-scanner';
import { Platform } from '@ionic/angular/platform';

const ABOVE_EVERYTHING = 9999;
const BACK_BUTTON_HOLD_MS = 1000;

@Injectable({ providedIn: 'root' })
export class CameraScannerService {
  private readonly deviceCodeScanner = inject(DeviceCodeScanner);
  private readonly platform = inject(Platform);

  /** Nothing when the agent closed the scanner or it failed. */
  async scan(): Promise<string | undefined> {
    // The press that closes the scanner also reaches the app, a little later, and must close nothing there.
    const backButton = this.platform.backButton.subscribeWithPriority(ABOVE_EVERYTHING, () => undefined);
    try {
      return await this.deviceCodeScanner.scan();
    } catch {
      return undefined;
    } finally {
      setTimeout(() => backButton.unsubscribe(), BACK_BUTTON_HOLD_MS);
    }
  }
}
