import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/error-success-24.svg';

@Component({
  selector: 'error-success-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorSuccess24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
