import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/building_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'object-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObjectOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
