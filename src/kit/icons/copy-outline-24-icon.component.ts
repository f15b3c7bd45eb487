import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/copy_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'copy-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
