import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { PreloadHistoryEventsApiSource } from '@app/data/api-sources/preload-history-events.api-source';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import type { HistoryEvent, HistoryEventAttachment } from '@app/models/history-event';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import type { DeviceFileError } from '@device/files/device-file-error';
import { DeviceFiles } from '@device/files/device-files';
import { expectedList } from '../runners/expected-answer';
import type { PreloadRun } from '../runners/preload-run';
import { ImagePreviewLoader } from './image-preview.loader';

/** Downloads the pictures and files of a comment, so that they open without a network. */
@Injectable({ providedIn: 'root' })
export class AttachmentsLoader {
  private readonly preloadHistoryEventsApiSource = inject(PreloadHistoryEventsApiSource);
  private readonly historyEventsDbSource = inject(HistoryEventsDbSource);
  private readonly historyEventsRepository = inject(HistoryEventsRepository);
  private readonly imagePreviewLoader = inject(ImagePreviewLoader);
  private readonly filesManager = inject(FilesManagerService);
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly errorTracker = inject(ErrorTrackerService);

  private readonly DELAY_BETWEEN_ATTACHMENTS_MS = 500;
  /** The server sends only these many attachments together with a comment. */
  private readonly FIRST_PAGE_MAX_ATTACHMENTS = 10;

  async loadHistoryEventAttachments(
    issueSequentialId: number,
    historyEvent: HistoryEvent,
    run: PreloadRun,
  ): Promise<void> {
    await this.imagePreviewLoader.downloadInlineImagesSequentially(historyEvent.content, run);
    await this.imagePreviewLoader.downloadPreviewsSequentially([historyEvent.author?.avatarUrl], run);

    const attachments = await this.attachmentsOf(issueSequentialId, historyEvent, run);
    for (const [index, attachment] of attachments.entries()) {
      await this.downloadFile(issueSequentialId, attachment, run);
      await this.imagePreviewLoader.downloadPreviewsSequentially([attachment.thumbnailUrl], run);
      if (index < attachments.length - 1) await run.pause(this.DELAY_BETWEEN_ATTACHMENTS_MS);
    }
  }

  /** Returns none when the server doesn't send the rest. */
  private async attachmentsOf(
    issueSequentialId: number,
    event: HistoryEvent,
    run: PreloadRun,
  ): Promise<HistoryEventAttachment[]> {
    const { id, attachmentsCount, attachments: own } = event;
    if (!attachmentsCount) return [];
    if (attachmentsCount <= this.FIRST_PAGE_MAX_ATTACHMENTS) return own ?? [];

    const { status, data } = await run.step(() =>
      this.preloadHistoryEventsApiSource.loadAttachments(issueSequentialId, id),
    );
    if (status === 0) run.isIncomplete = true;
    if (!data) return [];
    const others = expectedList(data.attachments) as unknown as HistoryEventAttachment[];
    const attachments = [...(own ?? []), ...others];
    // Stores all attachments with the comment: without a network nothing else would lead to them.
    const whole = this.historyEventsRepository.withoutDeletedFiles([{ ...event, attachments }]);
    await run.step(() => this.historyEventsDbSource.addHistoryEvents(issueSequentialId, whole));
    return attachments;
  }

  private async downloadFile(
    issueSequentialId: number,
    { id, fileName }: HistoryEventAttachment,
    run: PreloadRun,
  ): Promise<void> {
    try {
      const uri = await this.filesManager.attachmentUri(id, fileName);
      if (await run.step(() => this.deviceFiles.exists(uri))) return;

      const { status, data } = await run.step(() =>
        this.preloadHistoryEventsApiSource.getAttachment(issueSequentialId, 'issues', id),
      );
      if (status === 0) run.isIncomplete = true;
      if (!data) return;
      if (!data.url) throw new Error('Attachment download url is missing');
      await this.deviceFiles.download(data.url, uri, { signal: run.ended });
    } catch (error) {
      run.ended.throwIfAborted();
      if (wasCutOff(error)) run.isIncomplete = true;
      else this.report(error, { attachmentId: id, issueSequentialId });
    }
  }

  private report(error: unknown, context: object): void {
    const { code, data: { exception, httpStatus } = {} } = error as Partial<DeviceFileError>;
    this.errorTracker.sendError(error, { ...context, code, exception, httpStatus });
  }
}

/** Whether the connection was lost before the whole answer came. */
function wasCutOff(error: unknown): boolean {
  const { reason, data } = error as Partial<DeviceFileError>;
  return reason === 'download-failed' && !((data?.httpStatus ?? 0) >= 400);
}
