import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked } from '@app/core/database/stored-records';
import type { AttachmentRecord } from '@app/models/attachment';

const MAINTENANCE_ENTITY_RESOURCE_TYPE = 'Company::MaintenanceEntity';

/** The files of service aims, which are known by the aim's `id` and not, like others, by its number. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntitiesAttachmentsDbSource {
  private readonly db = inject(DbService);

  getAttachments(entityId: number): AttachmentRecord[] | undefined {
    return this.db.getOwnedAttachments(ownedBy(entityId))?.map(unmarked);
  }

  saveAttachments(entityId: number, attachments: readonly AttachmentRecord[]): void {
    this.db.saveOwnedAttachments(ownedBy(entityId), attachments);
  }
}

const ownedBy = (entityId: number) => ({ owner_id: entityId, owner_type: MAINTENANCE_ENTITY_RESOURCE_TYPE });
