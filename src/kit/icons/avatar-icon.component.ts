import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/person_16_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'avatar-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AvatarIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
