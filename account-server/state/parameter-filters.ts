import { list, text } from '../http/values';
import type { Account } from './account';

type Values = Record<string, unknown>;

const EMPTY = ['EMPTY_FILTER_VALUE', '#null'];

/** Whether a custom field fits a filter of it; a filter's key may end in the kind of comparison. */
export function fitsParameterFilter(account: Account, values: Values, key: string, wanted: unknown): boolean {
  const [, code, comparison] = /^(.*?)(_gteq|_lteq|_eq_any|_eq)?$/.exec(key) ?? [];
  if (comparison === '_gteq' || comparison === '_lteq') {
    return fitsInterval(account, text(values[code]), comparison, text(wanted));
  }
  const held = list(values[code]).map((value) => String(value).toLowerCase());
  return list(wanted).some((option) =>
    EMPTY.includes(String(option))
      ? !held.length
      : held.some((value) => value.includes(String(option).toLowerCase())),
  );
}

/** An empty border leaves that end open. */
export function fitsInterval(account: Account, time: string | null, end: string, border: string): boolean {
  if (!border) return true;
  const [at, limit] = [Date.parse(time ?? ''), Date.parse(account.typedTime(border))];
  return end === '_gteq' ? at >= limit : at <= limit;
}
