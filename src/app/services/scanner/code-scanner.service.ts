import { inject, Injectable, Injector } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { ModalController } from '@ionic/angular/modal-controller';
import type { KitCodeScanner } from '@kit/tokens';
import { CameraScannerService } from './camera-scanner.service';
import { NfcReader } from './nfc-reader';
import { SCANNER_SHEET, type ScannerSheetResult } from './scanner-sheet';

/** Reads a code by camera or NFC, as the agent chooses. */
@Injectable({ providedIn: 'root' })
export class CodeScannerService implements KitCodeScanner {
  private readonly nfcReader = inject(NfcReader);
  private readonly cameraScannerService = inject(CameraScannerService);
  private readonly modalController = inject(ModalController);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly injector = inject(Injector);

  private readonly SCANNER_SHEET_HEIGHT_PX = 300;
  private isScanning = false;

  get nfcAvailable(): boolean {
    return this.nfcReader.isAvailable;
  }

  /** Returns nothing when the agent gave up, nothing could be read, or a scanner is open already. Never rejects. */
  async scan(): Promise<string | undefined> {
    if (this.isScanning) return undefined;
    this.isScanning = true;
    try {
      return await (this.nfcAvailable ? this.scanFromChosenSource() : this.cameraScannerService.scan());
    } catch (error) {
      this.errorTracker.sendError(error);
      return undefined;
    } finally {
      this.isScanning = false;
    }
  }

  private async scanFromChosenSource(): Promise<string | undefined> {
    const result = await this.openSheet();
    switch (result?.source) {
      case 'camera':
        return this.cameraScannerService.scan();
      case 'nfc-system': {
        const { NfcScannerService } = await import('./nfc-scanner.service');
        return this.injector.get(NfcScannerService).scanViaSystemSheet();
      }
      default:
        return result?.text;
    }
  }

  private async openSheet(): Promise<ScannerSheetResult | undefined> {
    const component = await this.injector.get(SCANNER_SHEET)();
    const height = Math.min(1, this.SCANNER_SHEET_HEIGHT_PX / window.innerHeight);
    const sheet = await this.modalController.create({
      component,
      breakpoints: [0, height],
      initialBreakpoint: height,
    });
    await sheet.present();
    return (await sheet.onDidDismiss<ScannerSheetResult>()).data;
  }
}
