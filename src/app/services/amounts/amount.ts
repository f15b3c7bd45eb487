import { Decimal } from 'decimal.js';

/** Exact decimals for money and quantities. Halves are rounded away from zero. */
export const Amount = Decimal.clone({ precision: 20, rounding: Decimal.ROUND_HALF_UP });
export type Amount = Decimal;

const MONEY_PLACES = 2;

/** Without useless zeros or an exponent: 12.5 for 12.50, 0 for -0.00. */
export const moneyText = (amount: Amount): string => amount.toDecimalPlaces(MONEY_PLACES).toFixed();

/** A number of the server as text for a field. A missing number gives an empty text. */
export const numberText = (number: number | null | undefined): string =>
  number == null ? '' : new Amount(number).toFixed();

/** Adds without the errors of floating-point numbers. */
export function moneySum(numbers: readonly (number | null | undefined)[]): number {
  const sum = numbers.reduce<Amount>((total, number) => total.plus(number ?? 0), new Amount(0));
  return sum.toDecimalPlaces(MONEY_PLACES).toNumber();
}
