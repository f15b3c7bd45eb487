import { inject, Injectable } from '@angular/core';
import { readStoredRecord } from '@app/core/settings/stored-json';
import type { FilterData } from '@app/models/filter-data';
import {
  CheckboxFilterValue,
  type FilterValue,
  IntervalFilterValue,
  SelectFilterValue,
} from './filter-value';
import { FiltersValueObject } from './filters.value-object';

const STORAGE_KEY = 'favoriteFilterKeys';

/** Filters that came later and have no place in the older forms. */
const NEWER_KEYS = [
  'created_at',
  'completed_at',
  'delay_to',
  'planned_reaction_at',
  'reacted_at',
  'repeat_at',
  'employees_updated_at',
];

/** The ticket filters of the older forms, and which of them are this phone's favourites. */
@Injectable({ providedIn: 'root' })
export class IssuesFiltersDataModel {
  readonly filtersData: readonly FilterData[] = inject(FiltersValueObject)
    .values.filter(({ key }) => !NEWER_KEYS.includes(key))
    .map(toFilterData);

  private favoriteFilterKeys = readStoredRecord<string[]>(STORAGE_KEY) ?? [];

  isFavorite(key: string): boolean {
    return this.favoriteFilterKeys.includes(key);
  }

  changeFavorite(key: string): void {
    const others = this.favoriteFilterKeys.filter((other) => other !== key);
    this.favoriteFilterKeys = this.isFavorite(key) ? others : [...others, key];
    localStorage.setItem(STORAGE_KEY, JSON.stringify(this.favoriteFilterKeys));
  }

  favoriteFilters(): FilterData[] {
    return this.filtersData.filter(({ key }) => this.isFavorite(key));
  }
}

function toFilterData(filter: FilterValue): FilterData {
  const base = { key: filter.key, isMainFilter: true };
  if (filter instanceof SelectFilterValue) return { ...base, filterType: 'select', ...filter.meta };
  if (filter instanceof IntervalFilterValue) {
    const { fromKey: gtKey, toKey: ltKey } = filter;
    return { ...base, filterType: 'date-time-interval', gtKey, ltKey, withTime: true };
  }
  return {
    ...base,
    filterType: filter instanceof CheckboxFilterValue ? 'checkbox' : 'groupped_work_types',
  };
}
