import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/square_multiple_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'image-filter-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageFilterOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
