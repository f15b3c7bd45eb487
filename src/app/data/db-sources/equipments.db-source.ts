import { inject, Injectable } from '@angular/core';
import { SqlService } from '@app/core/database/sql.service';
import { Equipment } from '@app/data/entities/equipment.entity';
import type { Equipment as EquipmentRecord } from '@app/models/equipment';
import type { FindManyOptions } from 'typeorm';
import { NumberedTable } from './numbered-table';

@Injectable({ providedIn: 'root' })
export class EquipmentsDbSource {
  private readonly sql = inject(SqlService);
  private readonly equipments = new NumberedTable(this.sql, Equipment, 'sequentialId', {
    displayName: 'ASC',
  });

  getEquipmentsWithCount(options?: FindManyOptions<Equipment>): Promise<[Equipment[], number]> {
    return this.equipments.getWithCount(options);
  }

  getAllEquipments(): Promise<Equipment[]> {
    return this.sql.db.getRepository(Equipment).find({ order: { displayName: 'ASC' } });
  }

  getNestedEquipments(parentId: number): Promise<Equipment[]> {
    return this.sql.db.getRepository(Equipment).find({ where: { parentId }, order: { displayName: 'ASC' } });
  }

  getEquipment(number: number): Promise<Equipment | undefined> {
    return this.equipments.get(number);
  }

  saveEquipments(equipments: readonly EquipmentRecord[], replace = false): Promise<void> {
    return replace ? this.equipments.update(equipments) : this.equipments.save(equipments, false);
  }

  saveEquipment(equipment: EquipmentRecord): Promise<void> {
    return this.equipments.save([equipment]);
  }

  removeEquipment(number: number): Promise<void> {
    return this.equipments.remove(number);
  }
}
