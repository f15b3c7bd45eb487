import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/sign_out_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'door-arrow-right-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DoorArrowRight24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
