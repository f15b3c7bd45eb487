import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/mail_unread_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'mail-unread-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MailUnread24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
