import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/dismiss_square_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'error-square-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorSquare24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
