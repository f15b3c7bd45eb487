import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/search_28_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'search-outline-28-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchOutline28IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
