import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/box_edit_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'box-edit-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class BoxEdit24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
