import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/cloud_dismiss_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'cloud-check-error-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CloudCheckError24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
