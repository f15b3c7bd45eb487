import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/arrow_sort_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'sort-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
