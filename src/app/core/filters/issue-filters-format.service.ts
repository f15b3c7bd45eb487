import { Injectable } from '@angular/core';
import type { FiltersRequestValue } from '@app/models/issue-filters';
import { type FilterValue, IntervalFilterValue, UnsupportedFilterValue } from './filter-value';
import { supportedKeysOf } from './filters.value-object';

const CUSTOM_PARAMETER_PREFIX = 'parameters_';

/** Turns a set of ticket filters into the form that requests carry and settings keep, and back. */
@Injectable({ providedIn: 'root' })
export class IssueFiltersFormatService {
  presentedForRequestValue(filters: readonly FilterValue[]): FiltersRequestValue {
    const chosen = filters.filter((filter) => !filter.isValueEmpty);
    return {
      values: Object.assign({}, ...chosen.map((filter) => filter.valueForRequest)) as Record<string, unknown>,
      invertedKeys: chosen.filter(({ isInverted }) => isInverted).map(({ key }) => key),
    };
  }

  /** Fills the given filters in place. Values of parameters that are no longer filters are dropped. */
  parseFromRequestFormat(
    values: Record<string, unknown>,
    filters: FilterValue[],
    invertedKeys: readonly string[] = [],
  ): FilterValue[] {
    for (const filter of filters) {
      const value = storedValue(filter, values);
      if (value) filter.value = value;
      filter.isInverted = invertedKeys.includes(filter.key);
    }
    const supportedKeys = supportedKeysOf(filters);
    const unsupported = Object.entries(values)
      .filter(([key]) => !supportedKeys.includes(key) && !key.startsWith(CUSTOM_PARAMETER_PREFIX))
      .map(([key, value]) => new UnsupportedFilterValue({ key, value }));
    return [...filters, ...unsupported];
  }
}

function storedValue(filter: FilterValue, values: Record<string, unknown>): unknown {
  if (filter instanceof IntervalFilterValue) {
    const [from, to] = [values[filter.fromKey] || null, values[filter.toKey] || null];
    return (from || to) && { from, to };
  }
  const value = values[filter.key];
  return filter.type === 'static-select' && value && !Array.isArray(value) ? [value] : value;
}
