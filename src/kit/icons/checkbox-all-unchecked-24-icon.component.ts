import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/select_all_off_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'checkbox-all-unchecked-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckboxAllUnchecked24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
