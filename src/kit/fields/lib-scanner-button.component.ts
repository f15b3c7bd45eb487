import { ChangeDetectionStrategy, Component, DestroyRef, inject, output } from '@angular/core';
import { QrCode24IconComponent } from '../icons/qr-code-24-icon.component';
import { ScanQrNfcOutline24IconComponent } from '../icons/scan-qr-nfc-outline-24-icon.component';
import { LibTranslatePipe } from '../pipes/lib-translate.pipe';
import { LibIconButtonComponent } from '../rows/lib-icon-button.component';
import { CodeScannerToken } from '../tokens';

/** Scans a code and emits its text; nothing when the scan was cancelled or failed. */
@Component({
  selector: 'lib-scanner-button',
  imports: [LibIconButtonComponent, LibTranslatePipe, QrCode24IconComponent, ScanQrNfcOutline24IconComponent],
  template: `
    <lib-icon-button
      class="flat"
      [attr.aria-label]="'components.scanner-button' | translate"
      (click)="scan()"
    >
      @if (scanner.nfcAvailable) {
        <scan-qr-nfc-outline-24-icon width="24" height="24" />
      } @else {
        <qr-code-24-icon width="24" height="24" />
      }
    </lib-icon-button>
  `,
  styles: `
    :host {
      display: inline-flex;
      color: var(--ICON_BASE_ON_LIGHT_SHIFT_UP);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibScannerButtonComponent {
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that every form knows
  readonly onScanComplete = output<string>();

  protected readonly scanner = inject(CodeScannerToken);
  private readonly destroyRef = inject(DestroyRef);

  protected async scan(): Promise<void> {
    const text = await this.scanner.scan();
    // The text may be empty. The form may have closed while the scanner was open.
    if (text != null && !this.destroyRef.destroyed) this.onScanComplete.emit(text);
  }
}
