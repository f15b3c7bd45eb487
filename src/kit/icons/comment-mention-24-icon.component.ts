import { ChangeDetectionStrategy, Component } from '@angular/core';
import drawing from '@fluentui/svg-icons/icons/comment_mention_24_regular.svg';
import { BaseIconComponent } from './base-icon.component';

@Component({
  selector: 'comment-mention-24-icon',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CommentMention24IconComponent extends BaseIconComponent {
  protected readonly drawing = drawing;
}
