import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/calendar_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'calendar-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class CalendarIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
