import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/person_add_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'assign-issue-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssignIssue24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
