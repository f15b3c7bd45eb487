import { Injectable } from '@angular/core';
import type { FiltersRequestValue } from '@app/models/issue-filters';
import { CUSTOM_PARAMETER_FILTER_PREFIX } from './custom-parameter-filters.builder';
import {
  AwaitingFilterValue,
  type FilterValue,
  IntervalFilterValue,
  ListFilterValue,
  UnsupportedFilterValue,
} from './filter-value';
import { supportedKeysOf } from './filters.value-object';

type RequestValues = Record<string, unknown>;

interface ParseOptions {
  /** The account's parameters are not known yet, so conditions on them are kept. */
  keepsParameters?: boolean;
}

/** Turns a set of ticket filters into the form that requests carry and settings keep, and back. */
@Injectable({ providedIn: 'root' })
export class IssueFiltersFormatService {
  presentedForRequestValue(filters: readonly FilterValue[]): FiltersRequestValue {
    const chosen = filters.filter((filter) => !filter.isValueEmpty);
    return {
      values: Object.assign({}, ...chosen.map((filter) => filter.valueForRequest)) as RequestValues,
      invertedKeys: chosen.filter(({ isInverted }) => isInverted).map(({ key }) => key),
    };
  }

  /** Fills the given filters in place. Values of parameters that are no longer filters are dropped. */
  parseFromRequestFormat(
    values: RequestValues,
    filters: FilterValue[],
    invertedKeys: readonly string[] = [],
    { keepsParameters = false }: ParseOptions = {},
  ): FilterValue[] {
    for (const filter of filters) {
      const value = storedValue(filter, values);
      if (value) filter.value = value;
    }
    const supportedKeys = supportedKeysOf(filters);
    const others = Object.entries(values).filter(([key]) => !supportedKeys.includes(key));
    const parameters = others.filter(([key]) => key.startsWith(CUSTOM_PARAMETER_FILTER_PREFIX));
    const awaiting = keepsParameters ? awaitingFilters(parameters) : [];
    for (const filter of [...filters, ...awaiting]) filter.isInverted = invertedKeys.includes(filter.key);
    const unsupported = others
      .filter((entry) => !parameters.includes(entry))
      .map(([key, value]) => new UnsupportedFilterValue({ key, value }));
    return [...filters, ...awaiting, ...unsupported];
  }
}

/** The two ends of an interval come under two keys and belong to one filter. */
function awaitingFilters(entries: [key: string, value: unknown][]): FilterValue[] {
  const byFilter = new Map<string, RequestValues>();
  for (const [requestKey, value] of entries) {
    const key = requestKey.replace(/_[gl]teq$/, '');
    byFilter.set(key, { ...byFilter.get(key), [requestKey]: value });
  }
  return [...byFilter].map(
    ([key, value]) => new AwaitingFilterValue({ key, value, category: 'customParameter' }),
  );
}

function storedValue(filter: FilterValue, values: RequestValues): unknown {
  if (filter instanceof IntervalFilterValue) {
    const [from, to] = [values[filter.fromKey] || null, values[filter.toKey] || null];
    return (from || to) && { from, to };
  }
  const value = values[filter.key];
  return filter instanceof ListFilterValue && value && !Array.isArray(value) ? [value] : value;
}
