import { inject, Injectable } from '@angular/core';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DeviceCodeScanner } from '@device/code-scanner/device-code-scanner';
import { NoCameraAccessError } from '@device/code-scanner/no-camera-access-error';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';

const ABOVE_EVERYTHING = 9999;
const BACK_BUTTON_HOLD_MS = 1000;

@Injectable({ providedIn: 'root' })
export class CameraScannerService {
  private readonly deviceCodeScanner = inject(DeviceCodeScanner);
  private readonly platform = inject(Platform);
  private readonly toasts = inject(ToastsService);
  private readonly translate = inject(TranslateService);

  /** Returns nothing when the agent closed the scanner or it failed. */
  async scan(): Promise<string | undefined> {
    // The back button that closes the scanner is reported to the app a little later, and must not close anything there.
    const backButton = this.platform.backButton.subscribeWithPriority(ABOVE_EVERYTHING, () => undefined);
    try {
      return await this.deviceCodeScanner.scan();
    } catch (error) {
      // Says why the scanner didn't open.
      if (error instanceof NoCameraAccessError) {
        const message = this.translate.instant('pages.scanner.no-camera-access') as string;
        void this.toasts.showErrorToast({ message });
      }
      return undefined;
    } finally {
      setTimeout(() => backButton.unsubscribe(), BACK_BUTTON_HOLD_MS);
    }
  }
}
