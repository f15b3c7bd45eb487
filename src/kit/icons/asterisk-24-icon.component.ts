import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/asterisk-24.svg';

@Component({ selector: 'asterisk-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Asterisk24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
