import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/add_28_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'add-outline-28-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AddOutline28IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
