import { inject, Injectable } from '@angular/core';
import type { Equipment } from '@app/models/equipment';
import type { PagedCollection } from '@app/models/paged';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

@Injectable({ providedIn: 'root' })
export class CompanyEquipmentsApiSource {
  private readonly httpClientService = inject(HttpClientService);

  /** @param company the internal `id`. */
  getEquipments(company: number, params: object): Promise<HttpClientResult<PagedCollection<Equipment>>> {
    return this.httpClientService.get(`companies/${company}/equipments`, params);
  }
}
