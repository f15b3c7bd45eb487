import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/link_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'link-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Link24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
