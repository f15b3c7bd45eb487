import { inject, Injectable } from '@angular/core';
import type { FilterValue } from '@app/core/filters/filter-value';
import { FiltersValueObject, FiltersValueObjectBase } from '@app/core/filters/filters.value-object';

const KEYS = [
  'status_id_eq_any',
  'contact_id_eq_any',
  'work_type_id_eq_any',
  'company_id_eq_any',
  'priority_id_eq_any',
  'maintenance_entity_id_eq_any',
  'created_at',
  'completed_at',
];

/** The filters of the main list that the server's search supports. Each read of `values` returns new ones. */
@Injectable({ providedIn: 'root' })
export class SearchFiltersValueObject extends FiltersValueObjectBase {
  private readonly allFilters = inject(FiltersValueObject);

  get values(): FilterValue[] {
    const all = this.allFilters.values;
    return KEYS.flatMap((key) => all.filter((filter) => filter.key === key));
  }
}
