import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/arrow_sync_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'refresh-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RefreshOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
