import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/eye_16_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'view-outline-16-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ViewOutline16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
