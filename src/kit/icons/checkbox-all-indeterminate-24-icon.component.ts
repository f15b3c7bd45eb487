import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BaseIconComponent } from './base-icon.component';
import drawing from './drawings/checkbox-all-indeterminate-24.svg';

@Component({
  selector: 'checkbox-all-indeterminate-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxAllIndeterminate24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
