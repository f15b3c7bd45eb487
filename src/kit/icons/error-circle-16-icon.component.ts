import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/error_circle_16_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'error-circle-16-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorCircle16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
