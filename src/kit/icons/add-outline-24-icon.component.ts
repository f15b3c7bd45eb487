import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/add_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'add-outline-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AddOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
