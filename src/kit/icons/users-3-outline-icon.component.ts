import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/people_team_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'users-3-outline-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Users3OutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
