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
  const held = list(values[code]).map(String);
  // A list holds chosen options; a single text is searched for.
  const fits = (value: string, option: string) =>
    Array.isArray(wanted) ? value === option : value.toLowerCase().includes(option.toLowerCase());
  return list(wanted)
    .map(String)
    .some((option) => (EMPTY.includes(option) ? !held.length : held.some((value) => fits(value, option))));
}

/** An empty border leaves that end open. */
export function fitsInterval(account: Account, time: string | null, end: string, border: string): boolean {
  if (!border) return true;
  const [at, limit] = [Date.parse(instantOf(account, time ?? '')), Date.parse(account.typedTime(border))];
  return end === '_gteq' ? at >= limit : at <= limit;
}

/** A day begins when it does for the account. */
const instantOf = (account: Account, time: string): string =>
  /^\d{4}[-/]\d\d[-/]\d\d$/.test(time) ? account.typedTime(time.replaceAll('-', '/')) : time;
