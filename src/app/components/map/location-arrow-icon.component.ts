import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/location_arrow_24_filled.svg';
import { BaseIconComponent } from '@kit/icons/base-icon.component';

@Component({
  selector: 'location-arrow-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LocationArrowIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
