import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/flash_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'flash-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Flash24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
