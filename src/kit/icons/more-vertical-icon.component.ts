import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/more_vertical_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'more-vertical-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MoreVerticalIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
