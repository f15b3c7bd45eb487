import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/dismiss_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'cancel-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CancelOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
