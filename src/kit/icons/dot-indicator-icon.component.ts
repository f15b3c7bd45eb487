import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/dot-indicator.svg';

@Component({ selector: 'dot-indicator-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class DotIndicatorIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
