import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/chevron_down_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'chevron-down-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ChevronDownIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
