import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/video_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'video-content-type-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoContentTypeIconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
