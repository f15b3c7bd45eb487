import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/asterisk-8.svg';

@Component({ selector: 'asterisk-8-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Asterisk8IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
