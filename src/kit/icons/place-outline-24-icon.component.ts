import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/location_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'place-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
