import { inject, Injectable } from '@angular/core';
import { replaceRows, saveOwnedRows, updateRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import type { Equipment } from '@app/data/entities/equipment.entity';
import { WarehouseEquipment } from '@app/data/entities/warehouse-equipment.entity';
import { WarehouseRemainderItem } from '@app/data/entities/warehouse-remainder-item.entity';
import { Warehouse } from '@app/data/entities/warehouse.entity';
import type { RemainderItem, Warehouse as WarehouseRecord } from '@app/models/warehouse';
import type { FindManyOptions } from 'typeorm';
import { getLinkedEquipments } from './linked-equipments';

/** The stored warehouses, their goods and the equipment in them. */
@Injectable({ providedIn: 'root' })
export class WarehousesDbSource {
  private readonly sql = inject(SqlService);

  getWarehousesWithCount(options: FindManyOptions<Warehouse>): Promise<[Warehouse[], number]> {
    return this.sql.db.getRepository(Warehouse).findAndCount(options);
  }

  async getWarehouse(number: number): Promise<Warehouse | undefined> {
    return (await this.sql.db.getRepository(Warehouse).findOneBy({ sequentialId: number })) ?? undefined;
  }

  saveWarehouses(warehouses: readonly WarehouseRecord[]): Promise<void> {
    return this.sql.transaction((manager) => updateRows(manager, Warehouse, 'id', warehouses));
  }

  saveWarehouse(warehouse: WarehouseRecord): Promise<void> {
    return this.sql.transaction((manager) => replaceRows(manager, Warehouse, 'id', [warehouse]));
  }

  getRemainderItemsWithCount(
    options: FindManyOptions<WarehouseRemainderItem>,
  ): Promise<[WarehouseRemainderItem[], number]> {
    return this.sql.db.getRepository(WarehouseRemainderItem).findAndCount(options);
  }

  saveRemainderItems(
    warehouseNumber: number,
    items: readonly RemainderItem[],
    replace: boolean,
  ): Promise<void> {
    const owner = { warehouseSequentialId: warehouseNumber };
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, WarehouseRemainderItem, owner, items, replace),
    );
  }

  saveEquipmentLinks(
    warehouseNumber: number,
    equipmentIds: readonly number[],
    replace: boolean,
  ): Promise<void> {
    const owner = { warehouseSequentialId: warehouseNumber };
    const links = equipmentIds.map((equipmentId) => ({ equipmentId }));
    return this.sql.transaction((manager) =>
      saveOwnedRows(manager, WarehouseEquipment, owner, links, replace),
    );
  }

  getEquipmentsWithCount(
    warehouseNumber: number,
    offset: number,
    limit: number,
  ): Promise<[Equipment[], number]> {
    const owner = { warehouseSequentialId: warehouseNumber };
    return getLinkedEquipments(this.sql.db, WarehouseEquipment, owner, offset, limit);
  }
}
