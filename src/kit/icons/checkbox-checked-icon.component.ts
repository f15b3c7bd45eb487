import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/checkbox_checked_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'checkbox-checked-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxCheckedIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
