import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/alert_28_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'notification-outline-28-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificationOutline28IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
