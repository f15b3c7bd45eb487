import { Injectable } from '@angular/core';
import { Equipment } from '@app/data/entities/equipment.entity';
import type { Equipment as EquipmentRecord } from '@app/models/equipment';
import { toEntity } from './to-entity';

/** Turns equipment into rows and back. */
@Injectable({ providedIn: 'root' })
export class EquipmentDbSerializer {
  mapToEntity(equipment: EquipmentRecord): Equipment {
    return toEntity(Equipment, equipment);
  }

  mapToEntities(equipments?: readonly EquipmentRecord[] | null): Equipment[] {
    return (equipments ?? []).map((equipment) => this.mapToEntity(equipment));
  }

  mapFromEntity(entity: Equipment): EquipmentRecord {
    return { ...entity, comment: entity.comment ?? '' };
  }

  mapFromEntities(entities?: readonly Equipment[] | null): EquipmentRecord[] {
    return (entities ?? []).map((entity) => this.mapFromEntity(entity));
  }
}
