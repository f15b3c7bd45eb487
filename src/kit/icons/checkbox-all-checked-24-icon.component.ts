import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/select_all_on_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'checkbox-all-checked-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxAllChecked24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
