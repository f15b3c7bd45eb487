import { inject, Injectable } from '@angular/core';
import { MaintenanceEntitiesAttachmentsApiSource } from '@app/data/api-sources/maintenance-entities-attachments.api-source';
import { MaintenanceEntitiesAttachmentsDbSource } from '@app/data/db-sources/maintenance-entities-attachments.db-source';
import { OwnerAttachmentsRepository } from './owner-attachments.repository';

/** The files of service aims. An aim is named by its internal `id`. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntitiesAttachmentsRepository extends OwnerAttachmentsRepository {
  protected readonly apiSource = inject(MaintenanceEntitiesAttachmentsApiSource);
  protected readonly dbSource = inject(MaintenanceEntitiesAttachmentsDbSource);
}
