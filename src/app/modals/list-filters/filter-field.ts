import {
  CheckboxFilterValue,
  DateIntervalFilterValue,
  DateTimeIntervalFilterValue,
  type FilterValue,
  HierarchySelectFilterValue,
  IntervalFilterValue,
  SelectFilterValue,
  StaticSelectFilterValue,
} from '@app/core/filters/filter-value';
import type { FilterData, FilterValues } from '@app/models/filter-data';

/** An entry of the form with its value, in the form that the pickers of filters take. */
export function filterOf(entry: FilterData, values: FilterValues): FilterValue {
  const { key } = entry;
  const category = 'mainAttribute';
  const chosen = [values[key] ?? []].flat() as never[];
  switch (entry.filterType) {
    case 'select': {
      const { collectionUrl, grouped = false, withSearch = false, additionalOptions } = entry;
      const meta = { collectionUrl, grouped, withSearch, additionalOptions };
      return new SelectFilterValue({ key, category, value: chosen, meta });
    }
    case 'static-select': {
      const { collection: options, multiselect = false } = entry;
      return new StaticSelectFilterValue({ key, category, value: chosen, meta: { options, multiselect } });
    }
    case 'date-time-interval': {
      const { gtKey: fromKey, ltKey: toKey, withTime } = entry;
      const [from, to] = [fromKey, toKey].map((end) => (values[end] as string | undefined) || null);
      const Interval = withTime ? DateTimeIntervalFilterValue : DateIntervalFilterValue;
      return new Interval({ key, category, value: { from, to }, fromKey, toKey });
    }
    case 'checkbox':
      return new CheckboxFilterValue({ key, category, value: (values[key] as string | undefined) ?? false });
    case 'groupped_work_types':
      return new HierarchySelectFilterValue({ key, category, value: chosen });
  }
}

/** The values of the form after one has changed. Empty values are left out. */
export function changeOf(filter: FilterValue, value: unknown): FilterValues {
  if (filter instanceof IntervalFilterValue) {
    const { from, to } = value as { from: string | null; to: string | null };
    return { [filter.fromKey]: from, [filter.toKey]: to };
  }
  if (filter instanceof CheckboxFilterValue) return { [filter.key]: value ? '1' : null };
  const isOne = filter instanceof StaticSelectFilterValue && !filter.meta.multiselect;
  return { [filter.key]: isOne ? (value as string[])[0] : value };
}
