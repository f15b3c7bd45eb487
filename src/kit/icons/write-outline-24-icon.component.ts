import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/compose_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'write-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WriteOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
