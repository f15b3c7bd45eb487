import { inject, Injectable } from '@angular/core';
import type { MultipartData } from '@app/core/http/multipart-form';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { AttachmentRecord } from '@app/models/attachment';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_SUCCESS } from './change-options';

@Injectable({ providedIn: 'root' })
export class EquipmentsAttachmentsApiSource {
  private readonly requestService = inject(RequestService);

  getAttachments(equipment: number): Promise<BodyOrNothing<AttachmentRecord[]>> {
    return this.requestService.get(`equipments/${equipment}/attachments`);
  }

  createAttachments(equipment: number, data: MultipartData): Promise<Outcome> {
    return this.requestService.postWithAttachments(
      `equipments/${equipment}/attachments`,
      data,
      ANSWERS_SUCCESS,
    );
  }

  deleteAttachment(equipment: number, attachment: number): Promise<Outcome> {
    return this.requestService.delete(`equipments/${equipment}/attachments/${attachment}`, ANSWERS_SUCCESS);
  }
}
