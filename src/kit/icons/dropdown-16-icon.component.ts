import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/chevron_down_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'dropdown-16-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Dropdown16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
