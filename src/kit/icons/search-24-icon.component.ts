import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/search_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'search-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Search24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
