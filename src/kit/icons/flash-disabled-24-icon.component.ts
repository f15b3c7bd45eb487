import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/flash_off_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'flash-disabled-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlashDisabled24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
