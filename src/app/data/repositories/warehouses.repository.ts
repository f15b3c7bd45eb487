import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { foundRecord, type RecordAnswer } from '@app/core/records/record-answer';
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
import { ServerOrLocal } from './server-or-local';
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

  getWarehouses(params: { page: number; search_string?: string }): Promise<Reading<PagedRecords<Warehouse>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getWarehouses(params),
      withToast: true,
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
    const answer = await this.documentsApiSource.getWarehousesCollection(page, search);
    if (!answer) return undefined;
    const { records: collection, totalPages } = answer;
    return { collection, totalCount: collection.length, totalPages };
  }

  async getWarehouse(sequentialId: number): Promise<Warehouse | undefined> {
    return foundRecord((await this.openWarehouse(sequentialId)).value);
  }

  /** For a card: also tells why there is no record. */
  openWarehouse(sequentialId: number): Promise<Reading<RecordAnswer<Warehouse>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getWarehouse(sequentialId),
      withToast: true,
      saver: (warehouse) => this.dbSource.saveWarehouse(warehouse),
      fallback: () => this.dbSource.getWarehouse(sequentialId),
    });
  }

  getRemainderItems(warehouseNumber: number, page: number): Promise<Reading<PagedRecords<RemainderItem>>> {
    const where = { warehouseSequentialId: warehouseNumber };
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getRemainderItems(warehouseNumber, page),
      withToast: true,
      saver: ({ records }) => this.dbSource.saveRemainderItems(warehouseNumber, records, page === 1),
      fallback: () =>
        storedRecords<RemainderItem>(page, (range) =>
          this.dbSource.getRemainderItemsWithCount({ where, order: BY_NAME, ...range }),
        ),
    });
  }

  getEquipments(warehouseNumber: number, page: number): Promise<Reading<PagedRecords<Equipment>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getEquipments(warehouseNumber, page),
      withToast: true,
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
