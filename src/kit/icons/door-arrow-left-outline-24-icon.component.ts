import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/door_arrow_left_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'door-arrow-left-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DoorArrowLeftOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
