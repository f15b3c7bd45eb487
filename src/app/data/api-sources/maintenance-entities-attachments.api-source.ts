import { inject, Injectable } from '@angular/core';
import type { MultipartData } from '@app/core/http/multipart-form';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { AttachmentRecord, FilesChange } from '@app/models/attachment';

/** Files of service aims, which are named by their internal `id` here. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntitiesAttachmentsApiSource {
  private readonly requestService = inject(RequestService);

  getAttachments(aim: number): Promise<BodyOrNothing<AttachmentRecord[]>> {
    return this.requestService.get(`companies/maintenance_entities/${aim}/attachments`);
  }

  createAttachments(aim: number, data: MultipartData): Promise<BodyOrNothing<FilesChange>> {
    return this.requestService.postWithAttachments(`companies/maintenance_entities/${aim}/attachments`, data);
  }

  deleteAttachment(aim: number, attachment: number): Promise<BodyOrNothing<FilesChange>> {
    return this.requestService.delete(`companies/maintenance_entities/${aim}/attachments/${attachment}`, {
      ifGone: { success: true },
    });
  }
}
