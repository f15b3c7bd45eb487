import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/error_circle_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'error-circle-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorCircle24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
