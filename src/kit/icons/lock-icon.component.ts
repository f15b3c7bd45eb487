import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/lock_closed_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'lock-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class LockIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
