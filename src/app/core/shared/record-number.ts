/** For numbers of records that come from outside, in a message or an address, and go into paths. */
export function recordNumber(value: unknown): number | undefined {
  const isNumber = typeof value === 'number' || (typeof value === 'string' && /^\d+$/.test(value));
  const number = Number(value);
  return isNumber && Number.isSafeInteger(number) && number > 0 ? number : undefined;
}
