import { inject, Injectable } from '@angular/core';
import { toRequestDateTime, toRequestFlag } from '@app/core/shared/request-values';
import type { FilterValues } from '@app/models/filter-data';
import { IssuesFiltersDataModel } from './issues-filters.data-model';

/** Brings the values of filter forms into the shape that requests want. */
@Injectable({ providedIn: 'root' })
export class FilterParamsService {
  private readonly issuesFilters = inject(IssuesFiltersDataModel);

  /** Without what is empty: an empty text, list or map, and nothing at all. */
  rejectEmptyFilters(values: FilterValues): FilterValues {
    return Object.fromEntries(Object.entries(values).filter(([, value]) => !isEmpty(value)));
  }

  normalizeParams(params: FilterValues = {}): FilterValues {
    return Object.fromEntries(
      Object.entries(params).map(([key, value]) => [key, this.transformFilterValue(key, value)]),
    );
  }

  transformFilterValue(key: string, value: unknown): unknown {
    const filter = this.issuesFilters.filtersData.find((data) =>
      data.filterType === 'date-time-interval' ? [data.gtKey, data.ltKey].includes(key) : data.key === key,
    );
    switch (filter?.filterType) {
      case 'select':
      case 'groupped_work_types':
        return (value as unknown[]).map(idOf);
      case 'date-time-interval':
        return toRequestDateTime(value as string);
      case 'checkbox':
        return value === '0' ? value : toRequestFlag(value);
      default:
        return value;
    }
  }
}

function isEmpty(value: unknown): boolean {
  return typeof value === 'string' ? !value : Object.keys(value ?? {}).length === 0;
}

const idOf = (entry: unknown): unknown =>
  typeof entry === 'object' && entry !== null ? (entry as { id: unknown }).id : entry;
