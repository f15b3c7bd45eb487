import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/warning_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'warning-triangle-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarningTriangleOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
