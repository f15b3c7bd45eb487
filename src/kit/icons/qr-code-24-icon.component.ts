import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/qr_code_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'qr-code-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class QrCode24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
