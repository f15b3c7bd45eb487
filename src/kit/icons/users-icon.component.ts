import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/people_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'users-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class UsersIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
