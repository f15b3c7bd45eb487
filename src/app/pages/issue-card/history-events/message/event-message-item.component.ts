import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { ActionErrorAlertComponent } from '@app/components/action-error-alert/action-error-alert.component';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import type { HistoryEventAuthor } from '@app/models/history-event';
import type { Issue } from '@app/models/issue';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import type { CommentCreateAsyncAction } from '@app/models/offline-actions/comment-create.async-action';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibUserAvatarComponent } from '@kit/people/lib-user-avatar.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentBlockComponent } from './content-block.component';
import type { ShownEvent } from './shown-event';

const SUPPORTED_HISTORY_EVENT_TYPES = ['AddAttachmentsEvent', 'AddCommentEvent'];

/** A comment or other event of the conversation, or a comment that waits to be sent. */
@Component({
  selector: 'app-event-message-item',
  imports: [
    ActionErrorAlertComponent,
    AsyncActionStateIndicatorComponent,
    AsyncPipe,
    CachedImagePreviewPipe,
    ContentBlockComponent,
    HumanDatetimePipe,
    LibBadgeComponent,
    LibUserAvatarComponent,
    LockIconComponent,
    TranslatePipe,
  ],
  providers: [QueuedActionMenu],
  host: {
    '[class.own]': 'isOwn()',
    '[class.employee]': "author()?.type === 'Employee'",
    '[class.unsupported]': '!isMessageSupported()',
  },
  templateUrl: './event-message-item.component.html',
  styleUrl: './event-message-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventMessageItemComponent {
  private readonly menu = inject(QueuedActionMenu);

  readonly event = input.required<ShownEvent>();
  readonly issue = input<Issue>();
  /** The queued action of a comment that is not sent yet. */
  readonly action = input<CommentCreateAsyncAction>();

  protected readonly isMessageSupported = computed(() =>
    SUPPORTED_HISTORY_EVENT_TYPES.includes(this.event().type),
  );
  protected readonly author = computed(
    () => this.event().author as Partial<HistoryEventAuthor> | null | undefined,
  );
  protected readonly isOwn = computed(() => this.author()?.isCurrentUser === true);
  protected readonly employment = computed(() =>
    [this.author()?.partnerName, this.author()?.position].filter(Boolean).join(' / '),
  );
  protected readonly partnerMark = computed(() => {
    if (!this.issue()) return undefined;
    if (this.author()?.partnerName) return 'pages.history-events.from-partner';
    return this.event().sendToPartner ? 'pages.history-events.to-partner' : undefined;
  });

  private readonly errorAlert = viewChild(ActionErrorAlertComponent);

  protected async handleActionStateClick(event: Event): Promise<void> {
    const action = this.action()!;
    if (action.state === AsyncActionState.ERROR) return this.errorAlert()?.explain(action);
    await this.menu.open(event, () => this.action()!);
  }
}
