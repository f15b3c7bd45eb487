import { inject, Injectable } from '@angular/core';
import { EquipmentsApiSource } from '@app/data/api-sources/equipments.api-source';
import { InheritedDataApiSource } from '@app/data/api-sources/inherited-data.api-source';
import type { EquipmentPlace } from '@app/models/equipment';
import type { TreePage } from '@app/models/tree-page';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { bodyOf } from './server-or-local';

/** With what the form for a new item begins. */
export interface NewEquipmentBeginnings {
  can_update_agreements: boolean;
  selected_inherited_data?: EquipmentPlace | null;
  custom_parameters: CustomParameter[];
}

/** What the server offers to whoever creates or moves equipment. Only it knows that, so nothing is kept here. */
@Injectable({ providedIn: 'root' })
export class EquipmentFormsRepository {
  private readonly apiSource = inject(EquipmentsApiSource);
  private readonly inheritedDataApiSource = inject(InheritedDataApiSource);

  /** Both owners are named by the numbers that people see. */
  getBeginnings(companyNumber?: number, aimNumber?: number): Promise<NewEquipmentBeginnings | undefined> {
    const params = { company_id: companyNumber, maintenance_entity_id: aimNumber };
    return bodyOf(this.apiSource.getEquipmentCreateParams<NewEquipmentBeginnings>(params));
  }

  /** What a kind of equipment is asked for. */
  getParameters(kindId: number): Promise<CustomParameter[] | undefined> {
    return bodyOf(this.apiSource.getEquipmentParameters(kindId));
  }

  /** The ids of the contracts that equipment of a company can have. */
  async getAllowedAgreements(companyNumber?: number): Promise<number[] | undefined> {
    return (await bodyOf(this.apiSource.resolveRelatedFields(companyNumber)))?.agreement_ids;
  }

  /** A page of one level of the places, or of what a search finds at any level. */
  async getPlaces(params: object): Promise<TreePage | undefined> {
    return (await this.inheritedDataApiSource.getCollection(params)) ?? undefined;
  }
}
