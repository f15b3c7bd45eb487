import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/checkmark_circle_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'check-circle-on-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CheckCircleOn24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
