import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Equipment } from '@app/models/equipment';
import type { PagedCollection } from '@app/models/paged';

@Injectable({ providedIn: 'root' })
export class MaintenanceEntityEquipmentsApiSource {
  private readonly reader = inject(ApiReader);

  /** @param aim the internal `id`. */
  getEquipments(aim: number, params: object): Promise<BodyOrNothing<PagedCollection<Equipment>>> {
    return this.reader.get(`companies/maintenance_entities/${aim}/equipments`, params);
  }
}
