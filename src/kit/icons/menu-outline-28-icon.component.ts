import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/navigation_28_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'menu-outline-28-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuOutline28IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
