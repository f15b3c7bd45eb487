import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/arrow_swap_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'swap-horizontal-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwapHorizontal24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
