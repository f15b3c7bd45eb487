import { inject, Injectable } from '@angular/core';
import type { Equipment } from '@app/models/equipment';
import type { PagedRecords } from '@app/models/paged';
import type { RemainderItem, Warehouse } from '@app/models/warehouse';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

@Injectable({ providedIn: 'root' })
export class WarehousesApiSource {
  private readonly httpClientService = inject(HttpClientService);

  getWarehouses(params: object): Promise<HttpClientResult<PagedRecords<Warehouse>>> {
    return this.httpClientService.get('warehouses', params);
  }

  getWarehouse(warehouse: number): Promise<HttpClientResult<Warehouse>> {
    return this.httpClientService.get(`warehouses/${warehouse}`);
  }

  getRemainderItems(warehouse: number, page: number): Promise<HttpClientResult<PagedRecords<RemainderItem>>> {
    return this.httpClientService.get(`warehouses/${warehouse}/remainders/items`, { page });
  }

  getEquipments(warehouse: number, page: number): Promise<HttpClientResult<PagedRecords<Equipment>>> {
    return this.httpClientService.get(`warehouses/${warehouse}/equipments`, { page });
  }
}
