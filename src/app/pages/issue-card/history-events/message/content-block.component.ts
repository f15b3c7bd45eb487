import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import type { Issue } from '@app/models/issue';
import type { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ChevronDownIconComponent } from '@kit/icons/chevron-down-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { HistoryAttachmentItemComponent } from './history-attachment-item.component';
import type { ShownEvent } from './shown-event';

/** The text and files of a comment. */
@Component({
  selector: 'app-content-block',
  imports: [
    ChevronDownIconComponent,
    HistoryAttachmentItemComponent,
    IonSpinner,
    RichTextComponent,
    TranslatePipe,
  ],
  template: `
    @if (event().content; as content) {
      <app-rich-text toggle="text" [html]="content" [foldedHeight]="Infinity" />
    }
    @for (attachment of event().attachments; track attachment.id ?? $index) {
      <app-attachment-item [historyEvent]="event()" [issue]="issue()" [attachment]="attachment" />
    }
    @if (isAdditionalAttachmentsExist()) {
      <button
        type="button"
        class="expand"
        [disabled]="isAttachmentsLoading()"
        (click)="loadMoreAttachments()"
      >
        {{ 'defaults.expand' | translate }}
        @if (isAttachmentsLoading()) {
          <ion-spinner aria-hidden="true" name="crescent" />
        } @else {
          <chevron-down-icon width="16" height="16" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    app-rich-text + app-attachment-item {
      margin-top: 6px;
    }
    app-rich-text ::ng-deep [data-mention] {
      padding: 0 4px;
      border: 1px solid var(--line);
      border-radius: 6px;
      text-decoration: none;
    }
    app-rich-text ::ng-deep [data-mention] a {
      text-decoration: none;
    }
    .expand {
      display: inline-flex;
      align-items: center;
      gap: 6px;
      min-height: var(--tap-target);
      color: var(--TEXT_ACCENT_ON_LIGHT);
      font-weight: 600;
    }
    ion-spinner {
      width: 16px;
      height: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentBlockComponent {
  private readonly historyEventsRepository = inject(HistoryEventsRepository);

  readonly event = input.required<ShownEvent>();
  readonly issue = input<Issue>();
  readonly asyncActionState = input<AsyncActionState>();

  protected readonly Infinity = Infinity;
  protected readonly isAttachmentsLoading = signal(false);
  protected readonly isAdditionalAttachmentsExist = computed(() => {
    const { attachments, attachmentsCount } = this.event();
    return !this.asyncActionState() && (attachments?.length ?? 0) < (attachmentsCount ?? 0);
  });

  protected async loadMoreAttachments(): Promise<void> {
    this.isAttachmentsLoading.set(true);
    try {
      const { id } = this.event();
      await this.historyEventsRepository.loadMoreAttachments(this.issue()!.sequential_id, Number(id));
    } finally {
      this.isAttachmentsLoading.set(false);
    }
  }
}
