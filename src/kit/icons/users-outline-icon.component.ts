import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/people_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'users-outline-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class UsersOutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
