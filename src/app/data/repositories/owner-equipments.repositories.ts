import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { Reading } from '@app/core/records/reading';
import { AgreementEquipmentsApiSource } from '@app/data/api-sources/agreement-equipments.api-source';
import { CompanyEquipmentsApiSource } from '@app/data/api-sources/company-equipments.api-source';
import { MaintenanceEntityEquipmentsApiSource } from '@app/data/api-sources/maintenance-entity-equipments.api-source';
import type { Equipment as EquipmentEntity } from '@app/data/entities/equipment.entity';
import { listWith, objectWith } from '@app/data/db-sources/json-conditions';
import type { Equipment } from '@app/models/equipment';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import type { FindOptionsWhere } from 'typeorm';
import { EquipmentPages } from './equipment-pages';
import type { EquipmentsListRequest } from './equipments.repository';
import { asksForSome } from './stored-pages';

interface OwnerEquipmentsApiSource {
  getEquipments(owner: number, params: object): Promise<BodyOrNothing<PagedCollection<Equipment>>>;
}

abstract class OwnerEquipmentsRepository {
  private readonly equipmentPages = inject(EquipmentPages);

  protected abstract readonly apiSource: OwnerEquipmentsApiSource;
  protected abstract ownedBy(owner: number): FindOptionsWhere<EquipmentEntity>;

  getEquipments({
    resourceId = 0,
    ...params
  }: EquipmentsListRequest): Promise<Reading<PagedRecords<Equipment>>> {
    return this.equipmentPages.get({
      apiCall: async () => asRecords(await this.apiSource.getEquipments(resourceId, params)),
      page: params.page,
      where: this.ownedBy(resourceId),
      replace: false,
      waitsForServer: asksForSome(params),
    });
  }
}

/** The owner is the company's internal `id`. */
@Injectable({ providedIn: 'root' })
export class CompanyEquipmentsRepository extends OwnerEquipmentsRepository {
  protected readonly apiSource = inject(CompanyEquipmentsApiSource);
  protected readonly ownedBy = (id: number) => ({ company: objectWith('id', id) });
}

/** The owner is the service aim's internal `id`. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntityEquipmentsRepository extends OwnerEquipmentsRepository {
  protected readonly apiSource = inject(MaintenanceEntityEquipmentsApiSource);
  protected readonly ownedBy = (id: number) => ({ maintenanceEntity: objectWith('id', id) });
}

/** The owner is the contract's number. */
@Injectable({ providedIn: 'root' })
export class AgreementEquipmentsRepository extends OwnerEquipmentsRepository {
  protected readonly apiSource = inject(AgreementEquipmentsApiSource);
  protected readonly ownedBy = (number: number) => ({ agreements: listWith('sequentialId', number) });
}

function asRecords<T>(page: BodyOrNothing<PagedCollection<T>>): BodyOrNothing<PagedRecords<T>> {
  if (!page) return page;
  const { collection: records, totalCount, totalPages } = page;
  return { records, totalCount, totalPages };
}
