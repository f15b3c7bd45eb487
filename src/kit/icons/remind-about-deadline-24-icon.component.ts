import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/clock_alarm_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'remind-about-deadline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RemindAboutDeadline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
