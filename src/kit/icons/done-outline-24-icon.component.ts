import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/checkmark_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'done-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DoneOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
