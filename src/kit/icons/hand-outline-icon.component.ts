import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/hand_right_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'hand-outline-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class HandOutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
