import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked } from '@app/core/database/stored-records';
import type { AttachmentRecord } from '@app/models/attachment';

const EQUIPMENT_OWNER_TYPE = 'Equipment';

@Injectable({ providedIn: 'root' })
export class EquipmentsAttachmentsDbSource {
  private readonly db = inject(DbService);

  getAttachments(equipmentNumber: number): AttachmentRecord[] | undefined {
    return this.db.getAttachments(equipmentNumber, EQUIPMENT_OWNER_TYPE)?.map(unmarked);
  }

  saveAttachments(equipmentNumber: number, attachments: AttachmentRecord[]): void {
    this.db.saveAttachments(equipmentNumber, EQUIPMENT_OWNER_TYPE, attachments);
  }
}
