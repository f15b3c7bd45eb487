import { inject, Injectable } from '@angular/core';
import type { MultipartData } from '@app/core/http/multipart-form';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { AttachmentRecord, FilesChange } from '@app/models/attachment';

@Injectable({ providedIn: 'root' })
export class EquipmentsAttachmentsApiSource {
  private readonly requestService = inject(RequestService);

  getAttachments(equipment: number): Promise<BodyOrNothing<AttachmentRecord[]>> {
    return this.requestService.get(`equipments/${equipment}/attachments`);
  }

  createAttachments(equipment: number, data: MultipartData): Promise<BodyOrNothing<FilesChange>> {
    return this.requestService.postWithAttachments(`equipments/${equipment}/attachments`, data);
  }

  deleteAttachment(equipment: number, attachment: number): Promise<BodyOrNothing<FilesChange>> {
    return this.requestService.delete(`equipments/${equipment}/attachments/${attachment}`, {
      ifGone: { success: true },
    });
  }
}
