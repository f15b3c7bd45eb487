import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import { ClickGeneratedLinkDirective } from '@app/directives/click-generated-link.directive';
import { HighlightContentDirective } from '@app/directives/highlight-content.directive';
import { ImagesPreviewDirective } from '@app/directives/images-preview.directive';
import type { Issue } from '@app/models/issue';
import type { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { WithSpoilersDirective } from '@kit/directives/with-spoilers.directive';
import { ChevronDownIconComponent } from '@kit/icons/chevron-down-icon.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { TranslatePipe } from '@ngx-translate/core';
import { CacheInlineImagesPipe } from './cache-inline-images.pipe';
import { HistoryAttachmentItemComponent } from './history-attachment-item.component';
import type { ShownEvent } from './shown-event';

/** What a message says, and its files. */
@Component({
  selector: 'app-content-block',
  imports: [
    AsyncPipe,
    CacheInlineImagesPipe,
    ChevronDownIconComponent,
    ClickGeneratedLinkDirective,
    HighlightContentDirective,
    HistoryAttachmentItemComponent,
    ImagesPreviewDirective,
    IonSpinner,
    SanitizerPipe,
    TranslatePipe,
    WithSpoilersDirective,
  ],
  template: `
    <div
      class="text"
      withSpoilers
      clickGeneratedLink
      imagesPreview
      appHighlightCodeSnippetsDirective
      [innerHTML]="event().content | cacheInlineImages | async | sanitizer"
    ></div>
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
          <ion-spinner name="crescent" />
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
    .text {
      user-select: text;
    }
    .text:not(:empty) + app-attachment-item {
      margin-top: 6px;
    }
    /* Only a sign that the picture is on its way. */
    .text ::ng-deep img[data-src] {
      pointer-events: none;
    }
    .text ::ng-deep [data-mention] {
      padding: 0 4px;
      border: 1px solid var(--line);
      border-radius: 6px;
      text-decoration: none;
    }
    .text ::ng-deep [data-mention] a {
      text-decoration: none;
    }
    .expand {
      display: inline-flex;
      align-items: center;
      gap: 6px;
      min-height: var(--tap-target);
      padding: 0;
      background: none;
      color: var(--TEXT_ACCENT_ON_LIGHT);
      font: inherit;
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
