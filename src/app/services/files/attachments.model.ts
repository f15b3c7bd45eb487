import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked } from '@app/core/database/stored-records';
import type { Reading } from '@app/core/records/reading';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import { ServerOrLocal } from '@app/data/repositories/server-or-local';
import type { AttachmentRecord } from '@app/models/attachment';
import type { HistoryEvent } from '@app/models/history-event';
import { type AttachmentsResource, IssuesService } from '@app/services/issues/issues.service';

/** The lists of files of tickets, companies and the knowledge base, and the phone's copies of them. */
@Injectable({ providedIn: 'root' })
export class AttachmentsModel {
  private readonly issuesService = inject(IssuesService);
  private readonly db = inject(DbService);
  private readonly historyEventsDbSource = inject(HistoryEventsDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getAttachments(
    ownerSequentialId: number,
    resource: AttachmentsResource,
    ownerType: 'Issue' | 'Company' | 'Article' | 'Section',
  ): Promise<Reading<AttachmentRecord[]>> {
    return this.serverOrLocal.read({
      apiCall: () => this.issuesService.getAttachments(ownerSequentialId, resource),
      saver: (attachments) => this.db.saveAttachments(ownerSequentialId, ownerType, attachments),
      fallback: async () =>
        this.db.getAttachments(ownerSequentialId, ownerType)?.map(unmarked) ??
        (ownerType === 'Issue' ? await this.filesOfComments(ownerSequentialId) : undefined),
      withToast: true,
    });
  }

  /**
   * A ticket kept for offline work brings its files with its comments. If there are none, the ticket may still have
   * files.
   */
  private async filesOfComments(issueSequentialId: number): Promise<AttachmentRecord[] | undefined> {
    const events = await this.historyEventsDbSource.getHistoryEvents(issueSequentialId);
    const files = events?.sort((a, b) => b.createdAt.localeCompare(a.createdAt)).flatMap(filesOf);
    return files?.length ? files : undefined;
  }
}

const filesOf = ({ attachments, createdAt, isPublic }: HistoryEvent): AttachmentRecord[] =>
  (attachments ?? []).map(({ id, fileName, contentType, size, checkListItemName }) => ({
    id,
    sequential_id: id,
    attachment_file_name: fileName,
    attachment_content_type: contentType,
    attachment_file_size: size,
    check_list_item_name: checkListItemName,
    is_public: isPublic,
    created_at: createdAt,
  }));
