import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/error_circle_12_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'error-circle-12-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorCircle12IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
