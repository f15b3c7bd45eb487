import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { foundRecord, type RecordAnswer } from '@app/core/records/record-answer';
import { RecordChanges } from '@app/core/records/record-changes';
import { SeenRecords } from '@app/core/records/seen-records';
import { MaintenanceEntitiesApiSource } from '@app/data/api-sources/maintenance-entities.api-source';
import { objectWith } from '@app/data/db-sources/json-conditions';
import { MaintenanceEntitiesDbSource } from '@app/data/db-sources/maintenance-entities.db-source';
import type { CustomParameterFilterDefinition } from '@app/models/filter-data';
import type { Issue } from '@app/models/issue';
import type { MaintenanceEntity, MaintenanceEntityListRecord } from '@app/models/maintenance-entity';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import type { Outcome } from '@kit/http/outcome';
import { IssuePages } from './issue-pages';
import { ServerOrLocal } from './server-or-local';
import { allRecords, asksForSome } from './stored-pages';

interface MaintenanceEntitiesRequest {
  page: number;
  mainFilters?: object;
  customParamsFilters?: object;
}

/** Service aims. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntitiesRepository {
  private readonly apiSource = inject(MaintenanceEntitiesApiSource);
  private readonly dbSource = inject(MaintenanceEntitiesDbSource);
  private readonly issuePages = inject(IssuePages);
  private readonly recordChanges = inject(RecordChanges);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async getMaintenanceEntity(sequentialId: number): Promise<MaintenanceEntity | undefined> {
    return foundRecord((await this.openMaintenanceEntity(sequentialId)).value);
  }

  /** For a card: also tells why there is no record. */
  openMaintenanceEntity(sequentialId: number): Promise<Reading<RecordAnswer<MaintenanceEntity>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getMaintenanceEntity(sequentialId),
      withToast: true,
      saver: (entity, asked) =>
        this.recordChanges.changedSince('maintenanceEntity', entity.id, asked) ||
        this.dbSource.saveMaintenanceEntity(entity),
      fallback: () => this.dbSource.getMaintenanceEntity(sequentialId),
    });
  }

  /** @param companyId the internal `id` of the company whose aims are listed, which the phone's copy can tell too. */
  getMaintenanceEntities(
    request: MaintenanceEntitiesRequest,
    companyId?: number,
  ): Promise<Reading<PagedRecords<MaintenanceEntityListRecord>>> {
    const mainFilters = { ...request.mainFilters, ...(companyId && { company_id_eq_any: [companyId] }) };
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getMaintenanceEntities({ ...request, mainFilters }),
      withToast: true,
      saver: ({ records }, asked) => {
        this.seenRecords.remember('maintenanceEntity', records.map(asCard), asked);
        this.dbSource.saveMaintenanceEntities(
          this.recordChanges.unchangedSince(asked, 'maintenanceEntity', records),
        );
      },
      fallback: () => allRecords(this.dbSource.getMaintenanceEntities(companyId)),
      waitsForServer: asksForSome(request),
    });
  }

  /** The filters that the account has defined. Only the server knows them. */
  async getFiltersData(): Promise<CustomParameterFilterDefinition[] | undefined> {
    return (await this.apiSource.getFiltersData())?.customParametersFilters;
  }

  updateMaintenanceEntity(sequentialId: number, body: object): Promise<Outcome<MaintenanceEntity>> {
    return this.change(() => this.apiSource.updateMaintenanceEntity(sequentialId, body));
  }

  updateMaintenanceEntityParameters(sequentialId: number, body: object): Promise<Outcome<MaintenanceEntity>> {
    return this.change(() => this.apiSource.updateMaintenanceEntitiesParameters(sequentialId, body));
  }

  getMaintenanceEntityIssues(
    sequentialId: number,
    page: number,
    sort?: string,
    replace = true,
  ): Promise<Reading<PagedCollection<Issue>>> {
    return this.issuePages.get({
      apiCall: () => this.apiSource.getMaintenanceEntityIssues(sequentialId, { page, sort_by: sort }),
      page,
      where: { maintenance_entity: objectWith('sequential_id', sequentialId) },
      list: `issues of maintenance entity ${sequentialId}`,
      replace,
      withToast: true,
    });
  }

  private change(apiCall: () => Promise<Outcome<MaintenanceEntity>>): Promise<Outcome<MaintenanceEntity>> {
    return this.serverOrLocal.change(apiCall, (entity) => {
      this.dbSource.saveMaintenanceEntity(entity);
      this.recordChanges.changed('maintenanceEntity', entity);
    });
  }
}

/** A list writes some fields of an aim in another way than its card. */
const asCard = ({
  sequentialId,
  addressCoordinates,
  company,
  ...aim
}: MaintenanceEntityListRecord): MaintenanceEntity => ({
  ...aim,
  sequential_id: sequentialId,
  address_coordinates: addressCoordinates,
  company: company && { id: 0, ...company },
});
