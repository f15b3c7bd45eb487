import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/circle_small_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'new-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class NewIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
