import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/circle_12_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'dot-indicator-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class DotIndicatorIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
