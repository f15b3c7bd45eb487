import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/comment_add_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'add-employee-comment-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddEmployeeComment24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
