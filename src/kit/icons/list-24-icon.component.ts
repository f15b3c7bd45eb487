import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/text_bullet_list_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'list-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class List24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
