import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/location_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'place-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class PlaceIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
