import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/re_order_dots_vertical_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'drag-handle-dots-16-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DragHandleDots16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
