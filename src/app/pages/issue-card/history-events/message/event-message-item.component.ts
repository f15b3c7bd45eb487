import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { ActionErrorAlertComponent } from '@app/components/action-error-alert/action-error-alert.component';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { AsyncActionStateIndicatorComponent } from '@app/components/async-action-state-indicator/async-action-state-indicator.component';
import type { HistoryEventAuthor } from '@app/data/models/history-event';
import type { Issue } from '@app/data/models/issue';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { AsyncActionState } from '@app/services/offline-actions/actions/async-action.base';
import type { CommentCreateAsyncAction } from '@app/services/offline-actions/actions/comment-create.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { LockIconComponent } from '@kit/icons/lock-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibUserAvatarComponent } from '@kit/people/lib-user-avatar.component';
import { HumanDatetimePipe } from '@kit/pipes/human-datetime.pipe';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ContentBlockComponent } from './content-block.component';
import type { ShownEvent } from './shown-event';

const SUPPORTED_HISTORY_EVENT_TYPES = ['AddAttachmentsEvent', 'AddCommentEvent'];

/** A message of the conversation: one of the server's, or a comment that waits to be sent. */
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
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly translate = inject(TranslateService);
  private readonly destroyRef = inject(DestroyRef);

  readonly event = input.required<ShownEvent>();
  readonly issue = input<Issue>();
  /** That of a comment which is not sent yet. */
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
  private optionsPopover?: HTMLIonPopoverElement;

  constructor() {
    this.destroyRef.onDestroy(() => void this.optionsPopover?.dismiss());
  }

  protected async handleActionStateClick(event: Event): Promise<void> {
    const action = this.action()!;
    if (action.state === AsyncActionState.ERROR) return this.errorAlert()?.explain(action);
    this.optionsPopover = await this.actionsPopoverController.open(event, [
      {
        title: this.translate.instant('pages.async-actions.action-options.cancel-sending') as string,
        handler: () => this.asyncActionsQueue.remove(this.action()!),
      },
    ]);
    // The server may have taken the comment while its menu opened.
    if (this.destroyRef.destroyed) await this.optionsPopover.dismiss();
  }
}
