import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/chat_multiple_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'messages-outline-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagesOutline24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
