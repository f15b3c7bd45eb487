import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/comment_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'message-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class Message24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
