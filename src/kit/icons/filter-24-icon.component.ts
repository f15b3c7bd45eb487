import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/filter_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'filter-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Filter24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
