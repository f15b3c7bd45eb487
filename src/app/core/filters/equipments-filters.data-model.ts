import { Injectable } from '@angular/core';
import type { FilterData } from '@app/models/filter-data';

/** Whose equipment a list shows. */
export type EquipmentsOwnerResource = 'companies' | 'maintenance_entities' | 'agreements';

const isMainFilter = true;

export const COMPANY_FILTER_DATA: FilterData = {
  key: 'company_id_eq_any',
  filterType: 'select',
  collectionUrl: 'collections/companies',
  grouped: false,
  withSearch: true,
  additionalOptions: { company_role_action: 'show_in_list' },
  isMainFilter,
};

const MAINTENANCE_ENTITY_FILTER_DATA: FilterData = {
  key: 'maintenance_entity_id_eq_any',
  filterType: 'select',
  collectionUrl: 'collections/maintenance_entities',
  grouped: true,
  withSearch: true,
  additionalOptions: { maintenance_entity_role_action: 'show_in_list' },
  isMainFilter,
};

const AVAILABLE_FILTERS_LIST: readonly FilterData[] = [
  COMPANY_FILTER_DATA,
  MAINTENANCE_ENTITY_FILTER_DATA,
  classFilter('kind'),
  classFilter('manufacturer', { include_blank: true }),
  classFilter('model', { include_blank: true }),
  { key: 'not_nested_equipments', filterType: 'checkbox', isMainFilter },
];

/** Filters that make no sense below an owner, since all equipment in its list has the same value. */
const FIXED: Partial<Record<EquipmentsOwnerResource, readonly FilterData[]>> = {
  companies: [COMPANY_FILTER_DATA],
  maintenance_entities: [COMPANY_FILTER_DATA, MAINTENANCE_ENTITY_FILTER_DATA],
};

/** The filters of a list of equipment. */
@Injectable({ providedIn: 'root' })
export class EquipmentsFiltersDataModel {
  /** Without an owner: the filters of the account's whole list. */
  buildFiltersData(owner?: EquipmentsOwnerResource): readonly FilterData[] {
    const fixed = (owner && FIXED[owner]) ?? [];
    return AVAILABLE_FILTERS_LIST.filter((filter) => !fixed.includes(filter));
  }
}

function classFilter(level: 'kind' | 'manufacturer' | 'model', options = {}): FilterData {
  return {
    key: `equipment_${level}_id_eq_any`,
    filterType: 'select',
    collectionUrl: `collections/equipments/${level}s`,
    withSearch: true,
    additionalOptions: { ...options, with_inactive: true },
    isMainFilter,
  };
}
