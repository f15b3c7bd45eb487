import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import type { HistoryEventAttachment } from '@app/models/history-event';
import type { Issue } from '@app/models/issue';
import type { QueuedHistoryEventAttachment } from '@app/models/offline-actions/queued-action-file';
import { CachedImagePreviewPipe } from '@app/pipes/cached-image-preview.pipe';
import { AttachmentOpener } from '@app/services/files/attachment-opener';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { LibFileWidgetComponent } from '@kit/attachments/lib-file-widget.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { ShownEvent } from './shown-event';

/** A file of a comment, with a button to delete it. */
@Component({
  selector: 'app-attachment-item',
  imports: [
    AsyncPipe,
    CachedImagePreviewPipe,
    LibFileWidgetComponent,
    LibIconButtonComponent,
    MoreVerticalIconComponent,
    TranslatePipe,
  ],
  template: `
    <button type="button" [attr.aria-label]="attachment().fileName" (click)="showAttachmentFile()">
      <lib-file-widget
        [previewUrl]="
          isQueued() ? attachment().thumbnailUrl : (attachment().thumbnailUrl | cachedImagePreview | async)
        "
        [fileName]="attachment().fileName"
        [contentType]="attachment().contentType"
        [fileSize]="attachment().size"
      />
    </button>
    @if (canDeleteAttachments() && !isQueued()) {
      <lib-icon-button
        class="flat"
        [attr.aria-label]="('pages.history-events.file-actions' | translate) + ': ' + attachment().fileName"
        (click)="showFileActionsPopover($event)"
      >
        <more-vertical-icon width="16" height="16" />
      </lib-icon-button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
    }
    button {
      flex: 1;
      min-width: 0;
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistoryAttachmentItemComponent {
  private readonly attachmentOpener = inject(AttachmentOpener);
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly alertService = inject(AlertService);
  private readonly networkService = inject(NetworkService);
  private readonly permissionsService = inject(PermissionsService);
  private readonly historyEventsRepository = inject(HistoryEventsRepository);
  private readonly translate = inject(TranslateService);

  private readonly ATTACHMENT_RESOURCE_NAME = 'issues';

  readonly historyEvent = input.required<ShownEvent>();
  readonly issue = input<Issue>();
  readonly attachment = input.required<HistoryEventAttachment | QueuedHistoryEventAttachment>();

  protected readonly isQueued = computed(() => 'file' in this.attachment());
  protected readonly canDeleteAttachments = computed(() =>
    this.permissionsService.hasPermission('delete_attachments', this.issue()),
  );

  protected async showAttachmentFile(): Promise<void> {
    if (this.isQueued()) return this.openQueuedAttachment();
    const { id, fileName, contentType } = this.stored;
    await this.attachmentOpener.showAttachmentFile(
      { id: this.ticketNumber, name: this.ATTACHMENT_RESOURCE_NAME },
      { id, sequential_id: id, attachment_file_name: fileName, attachment_content_type: contentType },
    );
  }

  protected async showFileActionsPopover(event: Event): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        icon: DeleteOutline24IconComponent,
        title: this.text('button.delete'),
        type: 'critic',
        handler: () => this.showDeleteConfirmationAlert(),
      },
    ]);
  }

  private async showDeleteConfirmationAlert(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { fileName, checkListItemName } = this.stored;
    if (checkListItemName) {
      const reason = this.text('pages.attachments.check-list-related-error', { checkListItemName });
      return this.alertService.showCustomError(this.text('pages.attachments.delete-file'), reason);
    }
    await this.alertService.showCustomError(
      this.text('pages.history-events.delete-file'),
      this.text('pages.history-events.delete-file-confirmation', { fileName }),
      [
        { text: this.text('button.cancel'), role: 'cancel' },
        {
          text: this.text('button.delete'),
          cssClass: 'negative-button',
          handler: () => void this.deleteAttachment(),
        },
      ],
    );
  }

  private async deleteAttachment(): Promise<void> {
    const { id } = this.historyEvent();
    await this.historyEventsRepository.deleteAttachment(this.ticketNumber, Number(id), this.stored.id);
  }

  /** A printed form has no copy on the phone: it is on the server already. */
  private async openQueuedAttachment(): Promise<void> {
    const { file, contentType } = this.attachment() as QueuedHistoryEventAttachment;
    if (!file?.localURL) return;
    await this.attachmentOpener.openFileFromSystemHandler({ attachment_content_type: contentType })(
      file.localURL,
    );
  }

  private get stored(): HistoryEventAttachment {
    return this.attachment() as HistoryEventAttachment;
  }

  private get ticketNumber(): number {
    return this.issue()!.sequential_id;
  }

  private text(key: string, params?: Record<string, unknown>): string {
    return this.translate.instant(key, params) as string;
  }
}
