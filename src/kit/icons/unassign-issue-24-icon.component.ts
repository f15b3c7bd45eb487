import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/person_subtract_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'unassign-issue-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnassignIssue24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
