import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/call_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'phone-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Phone24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
