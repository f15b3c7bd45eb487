import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/arrow_repeat_all_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'repeat-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepeatOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
