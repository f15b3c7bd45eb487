import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/search_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'search-outline-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class SearchOutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
