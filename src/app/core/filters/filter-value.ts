import { toRequestDateTime, toRequestFlag } from '@app/core/shared/request-values';
import type { FilterOption } from '@app/models/filter-data';

export type FilterValueType =
  | 'select'
  | 'static-select'
  | 'string'
  | 'hierarchy-select'
  | 'date-interval'
  | 'datetime-interval'
  | 'checkbox'
  | 'unsupported';

export type FilterCategory = 'mainAttribute' | 'customParameter' | 'unsupported';

export interface FilterRecord<Value> {
  /** What the request calls the filter; unique within a set. */
  key: string;
  value: Value;
  category: FilterCategory;
}

/** One ticket filter. Copies share their value, so a value is replaced and never changed in place. */
export abstract class FilterValue<Value = unknown> {
  readonly key: string;
  readonly category: FilterCategory;
  value: Value;
  /** Whether the server negates the condition. */
  isInverted = false;

  abstract readonly type: FilterValueType;
  abstract readonly isValueEmpty: boolean;
  protected abstract readonly emptyValue: Value;

  constructor({ key, value, category }: FilterRecord<Value>) {
    this.key = key;
    this.value = value;
    this.category = category;
  }

  /** Asked only of filters that are not empty. */
  get valueForRequest(): Record<string, unknown> {
    return { [this.key]: this.value };
  }

  clear(): void {
    this.value = this.emptyValue;
  }

  clone(): this {
    return Object.assign(Object.create(Object.getPrototypeOf(this) as object) as this, this);
  }
}

export abstract class ListFilterValue<Item> extends FilterValue<Item[]> {
  protected get emptyValue(): Item[] {
    return [];
  }

  get isValueEmpty(): boolean {
    return this.value.length === 0;
  }
}

export interface CollectionMeta {
  collectionUrl: string;
  grouped: boolean;
  withSearch: boolean;
  additionalOptions?: Record<string, unknown>;
}

export class SelectFilterValue extends ListFilterValue<number | string> {
  readonly type = 'select';
  readonly meta: CollectionMeta;

  constructor(record: FilterRecord<(number | string)[]> & { meta: CollectionMeta }) {
    super(record);
    this.meta = record.meta;
  }
}

export interface OptionsMeta {
  options: FilterOption[];
  multiselect: boolean;
}

export class StaticSelectFilterValue extends ListFilterValue<string> {
  readonly type = 'static-select';
  readonly meta: OptionsMeta;

  constructor(record: FilterRecord<string[]> & { meta: OptionsMeta }) {
    super(record);
    this.meta = record.meta;
  }

  override get valueForRequest(): Record<string, unknown> {
    return { [this.key]: this.meta.multiselect ? this.value : this.value[0] };
  }
}

export class HierarchySelectFilterValue extends ListFilterValue<number> {
  readonly type = 'hierarchy-select';
}

export class StringFilterValue extends FilterValue<string> {
  readonly type = 'string';
  protected readonly emptyValue = '';

  get isValueEmpty(): boolean {
    return !this.value?.trim();
  }
}

export interface DateInterval {
  from: string | null;
  to: string | null;
}

export const EMPTY_INTERVAL_VALUE: Readonly<DateInterval> = { from: null, to: null };

export interface IntervalRecord extends FilterRecord<DateInterval> {
  fromKey: string;
  toKey: string;
}

export abstract class IntervalFilterValue extends FilterValue<DateInterval> {
  readonly fromKey: string;
  readonly toKey: string;

  constructor(record: IntervalRecord) {
    super(record);
    this.fromKey = record.fromKey;
    this.toKey = record.toKey;
  }

  protected get emptyValue(): DateInterval {
    return { ...EMPTY_INTERVAL_VALUE };
  }

  get isValueEmpty(): boolean {
    return !this.value.from && !this.value.to;
  }

  override get valueForRequest(): Record<string, unknown> {
    return {
      [this.fromKey]: toRequestDateTime(this.value.from),
      [this.toKey]: toRequestDateTime(this.value.to),
    };
  }
}

/** Shown and picked without a time; written like any other interval. */
export class DateIntervalFilterValue extends IntervalFilterValue {
  readonly type = 'date-interval';
}

export class DateTimeIntervalFilterValue extends IntervalFilterValue {
  readonly type = 'datetime-interval';
}

/** A value that comes from a stored set or the server may be the text "1" or "0". */
export class CheckboxFilterValue extends FilterValue<boolean | string> {
  readonly type = 'checkbox';
  protected readonly emptyValue = false;

  get isValueEmpty(): boolean {
    return !this.value || this.value === '0';
  }

  override get valueForRequest(): Record<string, unknown> {
    return { [this.key]: toRequestFlag(this.value) };
  }
}

/** Keeps what a newer version or the server has set and this version can't show. */
export class UnsupportedFilterValue extends FilterValue {
  readonly type = 'unsupported';
  protected readonly emptyValue = null;

  constructor({ key, value }: { key: string; value: unknown }) {
    super({ key, value, category: 'unsupported' });
  }

  get isValueEmpty(): boolean {
    return !(this.value as { length?: number } | null)?.length;
  }
}

/**
 * A condition on a custom parameter, kept as it was stored until the account's parameters are known. Only they tell
 * of which kind it is.
 */
export class AwaitingFilterValue extends FilterValue<Record<string, unknown>> {
  readonly type = 'unsupported';
  protected readonly emptyValue = {};

  get isValueEmpty(): boolean {
    return Object.keys(this.value).length === 0;
  }

  override get valueForRequest(): Record<string, unknown> {
    return this.value;
  }
}
