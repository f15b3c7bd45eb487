import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked } from '@app/core/database/stored-records';
import { ServerOrLocal } from '@app/data/repositories/server-or-local';
import type { AttachmentRecord } from '@app/models/attachment';
import { type AttachmentsResource, IssuesService } from '@app/services/issues/issues.service';

/** The files of tickets, companies and the knowledge base, and the copy of these lists. */
@Injectable({ providedIn: 'root' })
export class AttachmentsModel {
  private readonly issuesService = inject(IssuesService);
  private readonly db = inject(DbService);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getAttachments(
    ownerSequentialId: number,
    resource: AttachmentsResource,
    ownerType: 'Issue' | 'Company' | 'Article' | 'Section',
  ): Promise<AttachmentRecord[] | undefined> {
    return this.serverOrLocal.call({
      apiCall: () => this.issuesService.getAttachments(ownerSequentialId, resource),
      saver: (attachments) => this.db.saveAttachments(ownerSequentialId, ownerType, attachments),
      fallback: () => this.db.getAttachments(ownerSequentialId, ownerType)?.map(unmarked),
      withToast: true,
    });
  }
}
