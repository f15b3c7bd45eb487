import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { CustomParameterFilterDefinition } from '@app/models/filter-data';
import type { Equipment } from '@app/models/equipment';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD, MAKES_RECORD } from './change-options';

@Injectable({ providedIn: 'root' })
export class EquipmentsApiSource {
  private readonly httpClientService = inject(HttpClientService);
  private readonly reader = inject(ApiReader);

  getEquipments(params: object): Promise<BodyOrNothing<PagedRecords<Equipment>>> {
    return this.reader.get('equipments', params);
  }

  getEquipment(equipment: number): Promise<RecordAnswer<Equipment>> {
    return this.reader.getRecord(`equipments/${equipment}`);
  }

  getEquipmentIssues(equipment: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.reader.get(`equipments/${equipment}/issues`, params);
  }

  /** @param equipment the parent's internal `id`, unlike elsewhere. */
  getNestedEquipments(equipment: number, params: object): Promise<BodyOrNothing<PagedRecords<Equipment>>> {
    return this.reader.get(`equipments/${equipment}/nested_equipments`, params);
  }

  getFiltersData(): Promise<BodyOrNothing<{ customParametersFilters: CustomParameterFilterDefinition[] }>> {
    return this.reader.get('equipments/filters');
  }

  getEquipmentCreateParams<T = ServerRecord>(params: object): Promise<BodyOrNothing<T>> {
    return this.reader.get('equipments/new', params);
  }

  getEquipmentParameters(kind: number): Promise<BodyOrNothing<CustomParameter[]>> {
    return this.reader.get('equipments/create_forms/parameters', { equipment_kind_id: kind });
  }

  resolveRelatedFields(companyId?: number): Promise<BodyOrNothing<{ agreement_ids: number[] }>> {
    return this.reader.get('equipments/create_forms/relation_fields', { company_id: companyId });
  }

  createEquipment(body: object): Promise<Outcome<Equipment>> {
    return this.httpClientService.post('equipments', body, { ...MAKES_RECORD, tellsRefusal: false });
  }

  updateEquipment(equipment: number, body: object = {}): Promise<Outcome<Equipment>> {
    return this.httpClientService.patch(`equipments/${equipment}`, body, ANSWERS_RECORD);
  }

  updateEquipmentInheritance(equipment: number, body: object): Promise<Outcome<Equipment>> {
    return this.httpClientService.patch(`equipments/${equipment}/inheritance`, body, ANSWERS_RECORD);
  }
}
