import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/scan-qr-nfc-outline-24.svg';

@Component({
  selector: 'scan-qr-nfc-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScanQrNfcOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
