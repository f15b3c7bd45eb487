import { inject, Injectable } from '@angular/core';
import { EquipmentsAttachmentsApiSource } from '@app/data/api-sources/equipments-attachments.api-source';
import { EquipmentsAttachmentsDbSource } from '@app/data/db-sources/equipments-attachments.db-source';
import { OwnerAttachmentsRepository } from './owner-attachments.repository';

/** The files of equipment. An item is named by its number. */
@Injectable({ providedIn: 'root' })
export class EquipmentsAttachmentsRepository extends OwnerAttachmentsRepository {
  protected readonly apiSource = inject(EquipmentsAttachmentsApiSource);
  protected readonly dbSource = inject(EquipmentsAttachmentsDbSource);
}
