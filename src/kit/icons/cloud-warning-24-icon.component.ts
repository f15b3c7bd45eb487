import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/cloud_error_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'cloud-warning-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CloudWarning24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
