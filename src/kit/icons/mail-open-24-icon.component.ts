import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/mail_read_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({ selector: 'mail-open-24-icon', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class MailOpen24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
