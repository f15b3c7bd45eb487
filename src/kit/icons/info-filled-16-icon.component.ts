import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/info_16_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'info-filled-16-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InfoFilled16IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
