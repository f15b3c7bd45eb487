import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/clock_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'clock-outline-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ClockOutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
