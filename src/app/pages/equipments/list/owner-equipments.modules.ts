import { NgModule, type Provider, type Type } from '@angular/core';
import { RouterModule } from '@angular/router';
import {
  EQUIPMENTS_OWNER_RESOURCE,
  EquipmentsFiltersDataModel,
  type EquipmentsOwnerResource,
} from '@app/core/filters/equipments-filters.data-model';
import { EquipmentsListRepository } from '@app/data/repositories/equipments-list.repository';
import {
  AgreementEquipmentsRepository,
  CompanyEquipmentsRepository,
  MaintenanceEntityEquipmentsRepository,
} from '@app/data/repositories/owner-equipments.repositories';
import { EquipmentsPage } from './equipments.page';

const page = RouterModule.forChild([{ path: '', component: EquipmentsPage }]);

/** Binds the page of equipment to that of an owner. */
const listOf = (owner: EquipmentsOwnerResource, repository: Type<EquipmentsListRepository>): Provider[] => [
  { provide: EquipmentsListRepository, useExisting: repository },
  { provide: EQUIPMENTS_OWNER_RESOURCE, useValue: owner },
  EquipmentsFiltersDataModel,
];

@NgModule({ imports: [page], providers: listOf('companies', CompanyEquipmentsRepository) })
export class CompanyEquipmentsModule {}

@NgModule({
  imports: [page],
  providers: listOf('maintenance_entities', MaintenanceEntityEquipmentsRepository),
})
export class MaintenanceEntityEquipmentsModule {}

@NgModule({ imports: [page], providers: listOf('agreements', AgreementEquipmentsRepository) })
export class AgreementEquipmentsModule {}
