const QUANTITY_PATTERN = /^[0-9]+(\.[0-9]{1,5})?$/;
const QUANTITY_MIN = 0.00001;

/** The key of the text that says what is wrong with a typed quantity. */
export function quantityError(text: string): string | undefined {
  const isNumber = QUANTITY_PATTERN.test(text) && Number.isFinite(Number(text));
  if (!isNumber) return 'validations.wrong-parameter';
  return Number(text) < QUANTITY_MIN ? 'validations.small-parameter' : undefined;
}
