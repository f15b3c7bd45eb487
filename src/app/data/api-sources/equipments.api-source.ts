import { inject, Injectable } from '@angular/core';
import type { CustomParameterFilterDefinition } from '@app/models/filter-data';
import type { Equipment } from '@app/models/equipment';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import type { ServerRecord } from '@app/models/reference';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';
import { ANSWERS_RECORD, MAKES_RECORD } from './change-options';

@Injectable({ providedIn: 'root' })
export class EquipmentsApiSource {
  private readonly httpClientService = inject(HttpClientService);

  getEquipments(params: object): Promise<HttpClientResult<PagedRecords<Equipment>>> {
    return this.httpClientService.get('equipments', params);
  }

  getEquipment(equipment: number): Promise<HttpClientResult<Equipment>> {
    return this.httpClientService.get(`equipments/${equipment}`);
  }

  getEquipmentIssues(equipment: number, params: object): Promise<HttpClientResult<PagedCollection<Issue>>> {
    return this.httpClientService.get(`equipments/${equipment}/issues`, params);
  }

  /** @param equipment the parent's internal `id`, unlike elsewhere. */
  getNestedEquipments(equipment: number, params: object): Promise<HttpClientResult<PagedRecords<Equipment>>> {
    return this.httpClientService.get(`equipments/${equipment}/nested_equipments`, params);
  }

  getFiltersData(): Promise<
    HttpClientResult<{ customParametersFilters: CustomParameterFilterDefinition[] }>
  > {
    return this.httpClientService.get('equipments/filters');
  }

  getEquipmentCreateParams<T = ServerRecord>(params: object): Promise<HttpClientResult<T>> {
    return this.httpClientService.get('equipments/new', params);
  }

  getEquipmentParameters(kind: number): Promise<HttpClientResult<CustomParameter[]>> {
    return this.httpClientService.get('equipments/create_forms/parameters', { equipment_kind_id: kind });
  }

  resolveRelatedFields(companyId?: number): Promise<HttpClientResult<{ agreement_ids: number[] }>> {
    return this.httpClientService.get('equipments/create_forms/relation_fields', { company_id: companyId });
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
