import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/arrow_left_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'arrow-left-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ArrowLeftIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
