import { inject } from '@angular/core';
import type { MultipartData } from '@app/core/http/multipart-form';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Reading } from '@app/core/records/reading';
import type { AttachmentRecord } from '@app/models/attachment';
import { isGone, type Outcome } from '@kit/http/outcome';
import { ServerOrLocal } from './server-or-local';

interface OwnerAttachmentsApiSource {
  getAttachments(owner: number): Promise<BodyOrNothing<AttachmentRecord[]>>;
  createAttachments(owner: number, data: MultipartData): Promise<Outcome>;
  deleteAttachment(owner: number, attachment: number): Promise<Outcome>;
}

interface OwnerAttachmentsDbSource {
  getAttachments(owner: number): AttachmentRecord[] | undefined;
  saveAttachments(owner: number, attachments: AttachmentRecord[]): void;
}

/** The files of one kind of record. Changes return whether the list has to be read again. */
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

  async createAttachments(owner: number, data: MultipartData): Promise<boolean> {
    return (await this.apiSource.createAttachments(owner, data)).kind === 'done';
  }

  async deleteAttachment(owner: number, attachment: number): Promise<boolean> {
    return isGone(await this.apiSource.deleteAttachment(owner, attachment));
  }
}
