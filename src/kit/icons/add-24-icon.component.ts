import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/add_24_filled.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'add-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Add24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
