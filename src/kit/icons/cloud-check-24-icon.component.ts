import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/cloud_checkmark_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'cloud-check-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class CloudCheck24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
