import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/done-circle-16.svg';

@Component({ selector: 'done-circle-16-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class DoneCircle16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
