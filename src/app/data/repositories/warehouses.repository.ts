import { inject, Injectable } from '@angular/core';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import { DocumentsApiSource } from '@app/data/api-sources/documents.api-source';
import { WarehousesApiSource } from '@app/data/api-sources/warehouses.api-source';
import { EquipmentsDbSource } from '@app/data/db-sources/equipments.db-source';
import { WarehousesDbSource } from '@app/data/db-sources/warehouses.db-source';
import { EquipmentDbSerializer } from '@app/data/serializers/equipment.db-serializer';
import type { Equipment } from '@app/models/equipment';
import type { DocumentWarehouse } from '@app/models/material-assets-document';
import { type PagedCollection, type PagedRecords } from '@app/models/paged';
import type { RemainderItem, Warehouse } from '@app/models/warehouse';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { bodyOf, ServerOrLocal } from './server-or-local';
import { asksForSome, storedRecords } from './stored-pages';

const BY_NAME = { name: 'ASC', id: 'ASC' } as const;

/** Warehouses, their stock and the equipment in them. */
@Injectable({ providedIn: 'root' })
export class WarehousesRepository {
  private readonly apiSource = inject(WarehousesApiSource);
  private readonly documentsApiSource = inject(DocumentsApiSource);
  private readonly dbSource = inject(WarehousesDbSource);
  private readonly equipmentsDbSource = inject(EquipmentsDbSource);
  private readonly equipmentSerializer = inject(EquipmentDbSerializer);
  private readonly recordChanges = inject(RecordChanges);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  getWarehouses(params: {
    page: number;
    search_string?: string;
  }): Promise<HttpClientResult<PagedRecords<Warehouse>>> {
    return this.serverOrLocal.callForResult({
      apiCall: () => this.apiSource.getWarehouses(params),
      saver: ({ records }, asked) => {
        this.seenRecords.remember('warehouse', records, asked);
        return this.dbSource.saveWarehouses(records);
      },
      fallback: () =>
        storedRecords<Warehouse>(params.page, (range) =>
          this.dbSource.getWarehousesWithCount({ order: BY_NAME, ...range }),
        ),
      waitsForServer: asksForSome(params),
    });
  }

  /** The warehouses that a new document may name. Only the server knows which. */
  async getDocumentWarehouses(
    page: number,
    search?: string,
  ): Promise<PagedCollection<DocumentWarehouse> | undefined> {
    const answer = await bodyOf(this.documentsApiSource.getWarehousesCollection(page, search));
    if (!answer) return undefined;
    const { records: collection, totalPages } = answer;
    return { collection, totalCount: collection.length, totalPages };
  }

  getWarehouse(sequentialId: number): Promise<HttpClientResult<Warehouse | undefined>> {
    return this.serverOrLocal.callForResult<Warehouse | undefined>({
      apiCall: () => this.apiSource.getWarehouse(sequentialId),
      saver: (warehouse) => warehouse && this.dbSource.saveWarehouse(warehouse),
      fallback: () => this.dbSource.getWarehouse(sequentialId),
    });
  }

  getRemainderItems(
    warehouseNumber: number,
    page: number,
  ): Promise<HttpClientResult<PagedRecords<RemainderItem>>> {
    const where = { warehouseSequentialId: warehouseNumber };
    return this.serverOrLocal.callForResult({
      apiCall: () => this.apiSource.getRemainderItems(warehouseNumber, page),
      saver: ({ records }) => this.dbSource.saveRemainderItems(warehouseNumber, records, page === 1),
      fallback: () =>
        storedRecords<RemainderItem>(page, (range) =>
          this.dbSource.getRemainderItemsWithCount({ where, order: BY_NAME, ...range }),
        ),
    });
  }

  getEquipments(warehouseNumber: number, page: number): Promise<HttpClientResult<PagedRecords<Equipment>>> {
    return this.serverOrLocal.callForResult({
      apiCall: () => this.apiSource.getEquipments(warehouseNumber, page),
      saver: async ({ records }, asked) => {
        const unchanged = this.recordChanges.unchangedSince(asked, 'equipment', records);
        await this.equipmentsDbSource.saveEquipments(this.equipmentSerializer.mapToEntities(unchanged));
        const ids = records.map(({ id }) => id);
        await this.dbSource.saveEquipmentLinks(warehouseNumber, ids, page === 1);
      },
      fallback: () =>
        storedRecords(page, async ({ skip, take }) => {
          const [rows, count] = await this.dbSource.getEquipmentsWithCount(warehouseNumber, skip, take);
          return [this.equipmentSerializer.mapFromEntities(rows), count];
        }),
    });
  }
}
