import { inject } from '@angular/core';
import type { MultipartData } from '@app/core/http/multipart-form';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Reading } from '@app/core/records/reading';
import type { AttachmentRecord, FilesChange } from '@app/models/attachment';
import { ServerOrLocal } from './server-or-local';

interface OwnerAttachmentsApiSource {
  getAttachments(owner: number): Promise<BodyOrNothing<AttachmentRecord[]>>;
  createAttachments(owner: number, data: MultipartData): Promise<BodyOrNothing<FilesChange>>;
  deleteAttachment(owner: number, attachment: number): Promise<BodyOrNothing<FilesChange>>;
}

interface OwnerAttachmentsDbSource {
  getAttachments(owner: number): AttachmentRecord[] | undefined;
  saveAttachments(owner: number, attachments: AttachmentRecord[]): void;
}

/**
 * The files of one kind of record. Changes answer whether the server agreed; what it refuses is shown. What is added
 * or deleted shows with the next reading of the list.
 */
export abstract class OwnerAttachmentsRepository {
  private readonly serverOrLocal = inject(ServerOrLocal);

  protected abstract readonly apiSource: OwnerAttachmentsApiSource;
  protected abstract readonly dbSource: OwnerAttachmentsDbSource;

  getAttachments(owner: number): Promise<Reading<AttachmentRecord[]>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getAttachments(owner),
      saver: (attachments) => this.dbSource.saveAttachments(owner, attachments),
      fallback: () => this.dbSource.getAttachments(owner),
    });
  }

  createAttachments(owner: number, data: MultipartData): Promise<boolean> {
    return this.isDone(this.apiSource.createAttachments(owner, data));
  }

  deleteAttachment(owner: number, attachment: number): Promise<boolean> {
    return this.isDone(this.apiSource.deleteAttachment(owner, attachment));
  }

  private async isDone(change: Promise<BodyOrNothing<FilesChange>>): Promise<boolean> {
    return (await change)?.success === true;
  }
}
