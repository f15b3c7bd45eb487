import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/dismiss_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'cancel-16-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Cancel16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
