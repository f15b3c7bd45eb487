import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/eye_off_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'view-off-16-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ViewOff16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
