import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/wrench_screwdriver_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'equipment-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EquipmentOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
