import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/qr_code_28_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'qr-code-outline-28-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QrCodeOutline28IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
