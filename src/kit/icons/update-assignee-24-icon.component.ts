import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/person_swap_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'update-assignee-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpdateAssignee24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
