import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/chevron_left_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'arrow-left-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArrowLeftOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
