import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/edit_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'pen-outline-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class PenOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
