import { Amount, moneyText } from './amount';

/** Numbers, most of them as typed into fields. */
type Known = number | string;

const LOWEST_DISCOUNT = -100;
const HIGHEST_DISCOUNT = 100;

/** With discount and VAT. */
export function totalOf(line: { price: Known; quantity: Known; discount: Known }): string {
  const full = new Amount(line.price).times(line.quantity);
  return moneyText(full.times(new Amount(100).minus(line.discount)).div(100));
}

/** The discount in percent that gives the total, if there can be one. */
export function discountOf(line: { price: Known; quantity: Known; total: Known }): string {
  const price = new Amount(line.price);
  if (price.isZero()) return '0';
  const discount = price.minus(new Amount(line.total).div(line.quantity)).div(price).times(100);
  return moneyText(Amount.min(HIGHEST_DISCOUNT, Amount.max(LOWEST_DISCOUNT, discount)));
}

/** The VAT that is part of a total. */
export function vatIn(total: Known, rate: Known): string {
  const wholeRate = new Amount(rate).plus(100);
  return moneyText(new Amount(total).times(rate).div(wholeRate));
}
