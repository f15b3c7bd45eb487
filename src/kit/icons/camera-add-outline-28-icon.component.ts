import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/camera_add_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'camera-add-outline-28-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CameraAddOutline28IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
