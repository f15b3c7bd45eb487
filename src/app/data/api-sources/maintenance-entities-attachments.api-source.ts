import { inject, Injectable } from '@angular/core';
import type { MultipartData } from '@app/core/http/multipart-form';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { AttachmentRecord } from '@app/models/attachment';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_SUCCESS } from './change-options';

/** Files of service aims, which are named by their internal `id` here. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntitiesAttachmentsApiSource {
  private readonly requestService = inject(RequestService);

  getAttachments(aim: number): Promise<BodyOrNothing<AttachmentRecord[]>> {
    return this.requestService.get(`companies/maintenance_entities/${aim}/attachments`);
  }

  createAttachments(aim: number, data: MultipartData): Promise<Outcome> {
    return this.requestService.postWithAttachments(
      `companies/maintenance_entities/${aim}/attachments`,
      data,
      ANSWERS_SUCCESS,
    );
  }

  deleteAttachment(aim: number, attachment: number): Promise<Outcome> {
    return this.requestService.delete(
      `companies/maintenance_entities/${aim}/attachments/${attachment}`,
      ANSWERS_SUCCESS,
    );
  }
}
