import { inject } from '@angular/core';
import type { MultipartData } from '@app/core/http/multipart-form';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { AttachmentRecord } from '@app/models/attachment';
import { ServerOrLocal } from './server-or-local';

interface OwnerAttachmentsApiSource {
  getAttachments(owner: number): Promise<BodyOrNothing<AttachmentRecord[]>>;
  createAttachments(owner: number, data: MultipartData): Promise<BodyOrNothing<unknown>>;
  deleteAttachment(owner: number, attachment: number): Promise<BodyOrNothing<{ success?: boolean }>>;
}

interface OwnerAttachmentsDbSource {
  getAttachments(owner: number): AttachmentRecord[];
  saveAttachments(owner: number, attachments: AttachmentRecord[]): void;
}

/** The files of one kind of record. What is added or deleted shows with the next reading of the list. */
export abstract class OwnerAttachmentsRepository {
  private readonly serverOrLocal = inject(ServerOrLocal);

  protected abstract readonly apiSource: OwnerAttachmentsApiSource;
  protected abstract readonly dbSource: OwnerAttachmentsDbSource;

  getAttachments(owner: number): Promise<AttachmentRecord[] | undefined> {
    return this.serverOrLocal.call({
      apiCall: () => this.apiSource.getAttachments(owner),
      saver: (attachments) => this.dbSource.saveAttachments(owner, attachments),
      fallback: () => this.dbSource.getAttachments(owner),
    });
  }

  createAttachments(owner: number, data: MultipartData): Promise<BodyOrNothing<unknown>> {
    return this.apiSource.createAttachments(owner, data);
  }

  deleteAttachment(owner: number, attachment: number): Promise<BodyOrNothing<{ success?: boolean }>> {
    return this.apiSource.deleteAttachment(owner, attachment);
  }
}
