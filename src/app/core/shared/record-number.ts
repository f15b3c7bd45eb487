/**
 * Returns the number of a record if the value can be one. Use it for numbers from messages and addresses before they go
 * into a path.
 */
export function recordNumber(value: unknown): number | undefined {
  const isNumber = typeof value === 'number' || (typeof value === 'string' && /^\d+$/.test(value));
  const number = Number(value);
  return isNumber && Number.isSafeInteger(number) && number > 0 ? number : undefined;
}
