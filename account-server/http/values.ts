/** Functions that read what clients send. A value of an unexpected type counts as missing. */

export type Fields = Record<string, unknown>;

export function fields(value: unknown): Fields {
  return value !== null && typeof value === 'object' && !Array.isArray(value) ? (value as Fields) : {};
}

export function list(value: unknown): unknown[] {
  if (Array.isArray(value)) return value;
  return value === undefined || value === null || value === '' ? [] : [value];
}

export function text(value: unknown): string {
  return typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';
}

export function number(value: unknown): number | undefined {
  if (typeof value !== 'number' && (typeof value !== 'string' || value.trim() === '')) return undefined;
  const read = Number(value);
  return Number.isFinite(read) ? read : undefined;
}

export function numbers(value: unknown): number[] {
  return list(value)
    .map(number)
    .filter((item) => item !== undefined);
}

/** Whether a record that holds these ids fits a filter. An empty id asks for records that have none. */
export function fitsIds(held: unknown, wanted: unknown): boolean {
  const ids = list(held).filter((id) => id !== null);
  return ids.length ? ids.some((id) => numbers(wanted).includes(id as number)) : list(wanted).includes('');
}

/** An id; the several ways of saying "none" (-1, null, empty text) come out as null. */
export function idOrNone(value: unknown): number | null {
  const id = number(value);
  return id === undefined || id < 0 ? null : id;
}

export function flag(value: unknown): boolean {
  return value === true || value === 'true' || value === '1' || value === 1;
}
