import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked, updateRecords } from '@app/core/database/stored-records';
import type {
  MaintenanceEntity,
  MaintenanceEntityListRecord,
  StoredMaintenanceEntity,
} from '@app/models/maintenance-entity';

/** The stored service aims. A list writes an aim's number and state under other keys than the card. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntitiesDbSource {
  private readonly db = inject(DbService);

  getMaintenanceEntities(companyId?: number): MaintenanceEntityListRecord[] {
    // A list names an aim's company only by its number.
    const companyNumber = companyId && this.db.companiesCollection.by('id', companyId)?.sequentialId;
    return this.entities
      .chain()
      .where(({ company }) => !companyId || (!!company && company.sequentialId === companyNumber))
      .simplesort('name')
      .data()
      .map((entity) => ({
        active: true,
        ...unmarked(entity),
        sequentialId: entity.sequentialId ?? entity.sequential_id,
        addressCoordinates: entity.addressCoordinates ?? entity.address_coordinates,
      }));
  }

  /** Returns nothing for an aim that is known from a list only. */
  getMaintenanceEntity(number: number): MaintenanceEntity | undefined {
    const entity = this.entities.by('sequential_id', number);
    return entity && unmarked(entity);
  }

  saveMaintenanceEntities(entities: readonly MaintenanceEntityListRecord[]): void {
    updateRecords(
      this.entities,
      entities.map((entity) => this.withKnownCompany(entity)),
    );
  }

  saveMaintenanceEntity(entity: MaintenanceEntity): void {
    updateRecords(this.entities, [entity]);
  }

  /** A list gives only the name of an aim's company; its category comes from the card. */
  private withKnownCompany(entity: MaintenanceEntityListRecord): StoredMaintenanceEntity {
    const known = this.entities.by('id', entity.id)?.company;
    const isSame = known && known.sequentialId === entity.company?.sequentialId;
    const merged = isSame ? { ...entity, company: { ...known, ...entity.company } } : entity;
    return merged as StoredMaintenanceEntity;
  }

  private get entities() {
    return this.db.maintenanceEntitiesCollection;
  }
}
