import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/camera_switch_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'arrow-camera-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArrowCameraOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
