import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/caret_down_16_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'arrow-triangle-down-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArrowTriangleDownIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
