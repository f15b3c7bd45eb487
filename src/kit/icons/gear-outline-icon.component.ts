import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/settings_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'gear-outline-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class GearOutlineIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
