import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Equipment } from '@app/models/equipment';
import type { PagedCollection } from '@app/models/paged';

@Injectable({ providedIn: 'root' })
export class AgreementEquipmentsApiSource {
  private readonly reader = inject(ApiReader);

  getEquipments(agreement: number, params: object): Promise<BodyOrNothing<PagedCollection<Equipment>>> {
    return this.reader.get(`agreements/${agreement}/equipments`, params);
  }
}
