import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { Issue } from '@app/models/issue';
import type { CustomParameterFilterDefinition } from '@app/models/filter-data';
import type { MaintenanceEntity, MaintenanceEntityListRecord } from '@app/models/maintenance-entity';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD } from './change-options';

/** Service aims. */
@Injectable({ providedIn: 'root' })
export class MaintenanceEntitiesApiSource {
  private readonly requestService = inject(RequestService);

  getFiltersData(): Promise<BodyOrNothing<{ customParametersFilters: CustomParameterFilterDefinition[] }>> {
    return this.requestService.get('maintenance_entities/filters');
  }

  getMaintenanceEntities(params: object): Promise<BodyOrNothing<PagedRecords<MaintenanceEntityListRecord>>> {
    return this.requestService.get('maintenance_entities', params);
  }

  getMaintenanceEntity(aim: number): Promise<RecordAnswer<MaintenanceEntity>> {
    return this.requestService.getRecord(`maintenance_entities/${aim}`);
  }

  getMaintenanceEntityIssues(aim: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`maintenance_entities/${aim}/issues`, params);
  }

  updateMaintenanceEntity(aim: number, body: object): Promise<Outcome<MaintenanceEntity>> {
    return this.requestService.patch(`maintenance_entities/${aim}`, body, ANSWERS_RECORD);
  }

  updateMaintenanceEntitiesParameters(aim: number, body: object): Promise<Outcome<MaintenanceEntity>> {
    return this.requestService.patch(`maintenance_entities/${aim}/parameters`, body, ANSWERS_RECORD);
  }
}
