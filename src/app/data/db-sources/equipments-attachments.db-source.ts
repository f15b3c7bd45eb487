import { inject, Injectable } from '@angular/core';
import type { AttachmentRecord } from '@app/data/models/attachment';
import { DbService } from '@app/services/database/db.service';
import { unmarked } from './stored-records';

const EQUIPMENT_OWNER_TYPE = 'Equipment';

@Injectable({ providedIn: 'root' })
export class EquipmentsAttachmentsDbSource {
  private readonly db = inject(DbService);

  getAttachments(equipmentNumber: number): AttachmentRecord[] {
    return this.db.getAttachments(equipmentNumber, EQUIPMENT_OWNER_TYPE).map(unmarked);
  }

  saveAttachments(equipmentNumber: number, attachments: AttachmentRecord[]): void {
    this.db.saveAttachments(equipmentNumber, EQUIPMENT_OWNER_TYPE, attachments);
  }
}
