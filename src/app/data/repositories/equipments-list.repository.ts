import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import type { Equipment } from '@app/models/equipment';
import type { PagedRecords } from '@app/models/paged';
import { type EquipmentsListRequest, EquipmentsRepository } from './equipments.repository';

/** Where a list of equipment gets its pages. The pages of an owner's equipment provide the owner's repository. */
@Injectable({ providedIn: 'root', useFactory: () => inject(EquipmentsRepository) })
export abstract class EquipmentsListRepository {
  abstract getEquipments(request: EquipmentsListRequest): Promise<Reading<PagedRecords<Equipment>>>;
}
