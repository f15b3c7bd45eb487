import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/task_list_ltr_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'list-check-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListCheckOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
