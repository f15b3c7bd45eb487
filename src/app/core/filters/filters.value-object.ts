import { type FilterValue, IntervalFilterValue } from './filter-value';

/** What requests and stored sets call these filters. */
export function supportedKeysOf(filters: readonly FilterValue[]): string[] {
  const intervals = filters.filter((filter) => filter instanceof IntervalFilterValue);
  return [...filters.map(({ key }) => key), ...intervals.flatMap(({ fromKey, toKey }) => [fromKey, toKey])];
}

/** A list's set of filters. */
export abstract class FiltersValueObjectBase {
  abstract readonly values: FilterValue[];

  get supportedKeys(): string[] {
    return supportedKeysOf(this.values);
  }
}
