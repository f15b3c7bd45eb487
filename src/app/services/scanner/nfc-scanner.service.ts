import { inject, Injectable } from '@angular/core';
import { LibAlertController } from '@kit/alerts/lib-alert.controller';
import { TranslateService } from '@ngx-translate/core';
import type { NfcReadResult, NfcRejectReason } from './nfc-read-result';
import { NfcReader } from './nfc-reader';

/** Scans a tag and shows messages about it, outside the scanner's own sheet. */
@Injectable({ providedIn: 'root' })
export class NfcScannerService {
  private readonly nfcReader = inject(NfcReader);
  private readonly libAlertController = inject(LibAlertController);
  private readonly translate = inject(TranslateService);

  /** Returns nothing when the agent gave up or the tag can't be read, of which the agent is told. */
  async scanViaSystemSheet(): Promise<string | undefined> {
    const result = await this.read();
    if (!result) return undefined;
    if ('text' in result) return result.text;
    this.showRejectedAlert(result.rejected);
    return undefined;
  }

  showDisabledAlert(): void {
    const openSettings = {
      text: this.text('pages.scanner.nfc.open-settings'),
      handler: () => this.nfcReader.openSettings(),
    };
    this.libAlertController
      .create({
        header: this.text('pages.scanner.nfc.disabled-title'),
        body: this.text('pages.scanner.nfc.disabled'),
        buttons: [{ text: this.text('button.cancel'), role: 'secondary' }, openSettings],
      })
      .present();
  }

  showRejectedAlert(reason: NfcRejectReason): void {
    this.libAlertController
      .create({
        header: this.text('pages.scanner.nfc.title'),
        body: this.text(`pages.scanner.nfc.reject-reason.${reason}`),
        buttons: [this.text('button.ok')],
      })
      .present();
  }

  private async read(): Promise<NfcReadResult | undefined> {
    try {
      return await this.nfcReader.readViaSystemSheet();
    } catch {
      return undefined;
    }
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
