import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/location_target_square_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'mappin-viewfinder-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MappinViewfinder24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
