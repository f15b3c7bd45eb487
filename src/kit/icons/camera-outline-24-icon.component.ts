import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/camera_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'camera-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
