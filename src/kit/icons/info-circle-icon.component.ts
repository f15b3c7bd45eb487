import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/info_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'info-circle-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InfoCircleIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
