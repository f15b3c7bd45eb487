import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/image_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'image-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
