import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/hand_right_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'hand-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class HandIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
