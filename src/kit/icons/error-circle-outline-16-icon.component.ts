import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/error_circle_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'error-circle-outline-16-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorCircleOutline16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
