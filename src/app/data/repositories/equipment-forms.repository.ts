import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import { EquipmentsApiSource } from '@app/data/api-sources/equipments.api-source';
import { InheritedDataApiSource } from '@app/data/api-sources/inherited-data.api-source';
import type { EquipmentPlace } from '@app/models/equipment';
import type { TreePage } from '@app/models/tree-page';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/** What the form for a new item is filled with. */
export interface NewEquipmentBeginnings {
  can_update_agreements: boolean;
  selected_inherited_data?: EquipmentPlace | null;
  custom_parameters: CustomParameter[];
}

/**
 * What the forms for creating and moving equipment offer to choose from. Only the server knows it, so nothing is
 * stored.
 */
@Injectable({ providedIn: 'root' })
export class EquipmentFormsRepository {
  private readonly apiSource = inject(EquipmentsApiSource);
  private readonly inheritedDataApiSource = inject(InheritedDataApiSource);

  /** Both numbers are those that people see. */
  getBeginnings(companyNumber?: number, aimNumber?: number): Promise<BodyOrNothing<NewEquipmentBeginnings>> {
    const params = { company_id: companyNumber, maintenance_entity_id: aimNumber };
    return this.apiSource.getEquipmentCreateParams<NewEquipmentBeginnings>(params);
  }

  /** The custom fields of a kind of equipment. */
  getParameters(kindId: number): Promise<BodyOrNothing<CustomParameter[]>> {
    return this.apiSource.getEquipmentParameters(kindId);
  }

  /** The ids of the contracts to which equipment of a company can belong. */
  async getAllowedAgreements(companyNumber?: number): Promise<number[] | undefined> {
    return (await this.apiSource.resolveRelatedFields(companyNumber))?.agreement_ids;
  }

  /** A page of one level of the tree of places. A search finds places at any level. */
  async getPlaces(params: object): Promise<TreePage | undefined> {
    return (await this.inheritedDataApiSource.getCollection(params)) ?? undefined;
  }
}
