import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { Equipment } from '@app/models/equipment';
import type { PagedRecords } from '@app/models/paged';
import type { RemainderItem, Warehouse } from '@app/models/warehouse';

@Injectable({ providedIn: 'root' })
export class WarehousesApiSource {
  private readonly reader = inject(ApiReader);

  getWarehouses(params: object): Promise<BodyOrNothing<PagedRecords<Warehouse>>> {
    return this.reader.get('warehouses', params);
  }

  getWarehouse(warehouse: number): Promise<RecordAnswer<Warehouse>> {
    return this.reader.getRecord(`warehouses/${warehouse}`);
  }

  getRemainderItems(warehouse: number, page: number): Promise<BodyOrNothing<PagedRecords<RemainderItem>>> {
    return this.reader.get(`warehouses/${warehouse}/remainders/items`, { page });
  }

  getEquipments(warehouse: number, page: number): Promise<BodyOrNothing<PagedRecords<Equipment>>> {
    return this.reader.get(`warehouses/${warehouse}/equipments`, { page });
  }
}
