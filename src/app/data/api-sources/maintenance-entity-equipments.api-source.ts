import { inject, Injectable } from '@angular/core';
import type { Equipment } from '@app/models/equipment';
import type { PagedCollection } from '@app/models/paged';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

@Injectable({ providedIn: 'root' })
export class MaintenanceEntityEquipmentsApiSource {
  private readonly httpClientService = inject(HttpClientService);

  /** @param aim the internal `id`. */
  getEquipments(aim: number, params: object): Promise<HttpClientResult<PagedCollection<Equipment>>> {
    return this.httpClientService.get(`companies/maintenance_entities/${aim}/equipments`, params);
  }
}
