import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import type { NfcReadResult, NfcRejectReason } from '@app/services/scanner/nfc-read-result';
import { NfcReader } from '@app/services/scanner/nfc-reader';
import { NfcScannerService } from '@app/services/scanner/nfc-scanner.service';
import type { ScannerSheetResult } from '@app/services/scanner/scanner-sheet';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibSheetModalHeaderButtonComponent } from '@kit/headers/lib-sheet-modal-header-button.component';
import { LibSheetModalHeaderTitleComponent } from '@kit/headers/lib-sheet-modal-header-title.component';
import { LibSheetModalHeaderComponent } from '@kit/headers/lib-sheet-modal-header.component';
import { CancelOutline24IconComponent } from '@kit/icons/cancel-outline-24-icon.component';
import { ErrorCircle24IconComponent } from '@kit/icons/error-circle-24-icon.component';
import { Nfc24IconComponent } from '@kit/icons/nfc-24-icon.component';
import { QrCode24IconComponent } from '@kit/icons/qr-code-24-icon.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { TranslatePipe } from '@ngx-translate/core';

type ScannerSheetState = 'choose' | 'nfc-waiting' | 'nfc-rejected';

/** Chooses how to scan. On Android it reads NFC tags itself. */
@Component({
  selector: 'app-scanner-sheet',
  imports: [
    CancelOutline24IconComponent,
    ErrorCircle24IconComponent,
    LibActionItemComponent,
    LibSheetModalHeaderButtonComponent,
    LibSheetModalHeaderComponent,
    LibSheetModalHeaderTitleComponent,
    Nfc24IconComponent,
    QrCode24IconComponent,
    TranslatePipe,
  ],
  templateUrl: './scanner-sheet.component.html',
  styleUrl: './scanner-sheet.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScannerSheetComponent {
  private readonly nfcReader = inject(NfcReader);
  private readonly nfcScannerService = inject(NfcScannerService);
  private readonly modalController = inject(ModalController);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly state = signal<ScannerSheetState>('choose');
  protected readonly rejectReason = signal<NfcRejectReason>('read-failed');
  private isNfcChosen = false;

  protected async close(result?: ScannerSheetResult): Promise<void> {
    await this.modalController.dismiss(result);
  }

  protected async chooseNfc(): Promise<void> {
    if (this.isNfcChosen) return;
    this.isNfcChosen = true;
    // If the phone can't tell, it may still read tags.
    if (!(await this.nfcReader.isEnabled().catch(() => true))) {
      await this.close();
      this.nfcScannerService.showDisabledAlert();
    } else if (this.platform.isIos()) {
      await this.close({ source: 'nfc-system' });
    } else {
      this.waitForTag();
    }
  }

  private waitForTag(): void {
    if (this.destroyRef.destroyed) return;
    this.state.set('nfc-waiting');
    const end = () => void this.close();
    const results = this.nfcReader
      .readResults$()
      .subscribe({ next: (result) => this.take(result), complete: end, error: end });
    this.destroyRef.onDestroy(() => results.unsubscribe());
  }

  /** The tag may have been held badly, so this waits for another try. */
  private take(result: NfcReadResult): void {
    if ('text' in result) return void this.close({ source: 'nfc', text: result.text });
    this.rejectReason.set(result.rejected);
    this.state.set('nfc-rejected');
  }
}
