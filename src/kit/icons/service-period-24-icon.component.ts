import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/calendar_clock_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'service-period-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicePeriod24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
