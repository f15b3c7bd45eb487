import { inject, Injectable } from '@angular/core';
import type { AttachmentRecord } from '@app/data/models/attachment';
import type { MultipartData } from '@app/services/http/multipart-form';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

@Injectable({ providedIn: 'root' })
export class EquipmentsAttachmentsApiSource {
  private readonly requestService = inject(RequestService);

  getAttachments(equipment: number): Promise<BodyOrNothing<AttachmentRecord[]>> {
    return this.requestService.get(`equipments/${equipment}/attachments`);
  }

  createAttachments(equipment: number, data: MultipartData): Promise<BodyOrNothing<unknown>> {
    return this.requestService.postWithAttachments(`equipments/${equipment}/attachments`, data);
  }

  deleteAttachment(equipment: number, attachment: number): Promise<BodyOrNothing<{ success?: boolean }>> {
    return this.requestService.delete(`equipments/${equipment}/attachments/${attachment}`);
  }
}
