import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/nfc-24.svg';

@Component({ selector: 'nfc-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Nfc24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
