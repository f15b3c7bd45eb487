import { Decimal } from 'decimal.js';

/** Money and quantities. Halves go away from zero. */
export const Amount = Decimal.clone({ precision: 20, rounding: Decimal.ROUND_HALF_UP });
export type Amount = Decimal;

const MONEY_PLACES = 2;

/** As short as it can be written, and never with an exponent: 12.5 for 12.50, 0 for -0.00. */
export const moneyText = (amount: Amount): string => amount.toDecimalPlaces(MONEY_PLACES).toFixed();

/** A number of the server as its field shows it; one that is missing leaves the field empty. */
export const numberText = (number: number | null | undefined): string =>
  number == null ? '' : new Amount(number).toFixed();

/** Exact to the cent, where added floats are not. */
export function moneySum(numbers: readonly (number | null | undefined)[]): number {
  const sum = numbers.reduce<Amount>((total, number) => total.plus(number ?? 0), new Amount(0));
  return sum.toDecimalPlaces(MONEY_PLACES).toNumber();
}
