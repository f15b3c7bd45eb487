import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/dismiss_circle_16_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'cancel-circle-16-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CancelCircle16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
