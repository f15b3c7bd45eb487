import { moneySum, numberText } from './amount';
import { discountOf, totalOf, vatIn } from './line-amounts';
import { quantityError } from './quantity-error';

interface Example {
  price: number;
  quantity: string;
  discount?: string;
  total?: string;
  rate?: number;
  expected: string;
  vat?: string;
}

describe('the amounts of a line', () => {
  it.each<Example>([
    { price: 1234.56, quantity: '3', discount: '15', rate: 20, expected: '3148.13', vat: '524.69' },
    // The VAT is that of the rounded total.
    { price: 10.25, quantity: '0.5', discount: '0', rate: 20, expected: '5.13', vat: '0.86' },
    { price: 99.99, quantity: '1', discount: '50', expected: '50' },
    { price: 100, quantity: '1', discount: '-20', expected: '120' },
    { price: 100, quantity: '2', discount: '100', rate: 20, expected: '0', vat: '0' },
    { price: 0.01, quantity: '0.00001', discount: '0', rate: 20, expected: '0', vat: '0' },
    { price: 1.005, quantity: '1', discount: '0', expected: '1.01' },
    { price: -1.005, quantity: '1', discount: '0', expected: '-1.01' },
    { price: 99999999999.99, quantity: '1000', discount: '0', expected: '99999999999990' },
  ])('the total of $quantity at $price less $discount %', ({ expected, vat = '0', rate = 0, ...line }) => {
    const total = totalOf({ ...line, discount: line.discount! });
    expect([total, vatIn(total, rate)]).toEqual([expected, vat]);
  });

  it.each<Example>([
    { price: 1234.56, quantity: '3', total: '3000', rate: 20, expected: '19', vat: '500' },
    { price: 30, quantity: '3', total: '25', expected: '72.22' },
    { price: 100, quantity: '1', total: '350', rate: 20, expected: '-100', vat: '58.33' },
    { price: 100, quantity: '1', total: '-10', expected: '100' },
    { price: 100, quantity: '1', total: '200', expected: '-100' },
    { price: 100, quantity: '1', total: '199.99', expected: '-99.99' },
    { price: 100, quantity: '1', total: '0', expected: '100' },
    { price: 3, quantity: '1', total: '3', expected: '0' },
    { price: 0, quantity: '1', total: '50', rate: 20, expected: '0', vat: '8.33' },
  ])('the discount of $quantity at $price for $total', ({ expected, vat = '0', rate = 0, ...line }) => {
    const total = line.total!;
    expect([discountOf({ ...line, total }), vatIn(total, rate)]).toEqual([expected, vat]);
  });

  it.each([
    [[0.1, 0.2], 0.3],
    [[10, 0.005], 10.01],
    [[-10, -0.005], -10.01],
    [[1.005, null, undefined], 1.01],
    [[], 0],
  ])('the sum of %j', (numbers, sum) => expect(moneySum(numbers)).toBe(sum));

  it('writes numbers without an exponent', () => {
    expect([0.0000001, -0, 12.5, null].map(numberText)).toEqual(['0.0000001', '0', '12.5', '']);
  });

  it.each([
    ['0.00001', undefined],
    ['12', undefined],
    ['0', 'validations.small-parameter'],
    ['0.000001', 'validations.wrong-parameter'],
    ['-1', 'validations.wrong-parameter'],
    ['1.', 'validations.wrong-parameter'],
    ['', 'validations.wrong-parameter'],
    ['9'.repeat(400), 'validations.wrong-parameter'],
  ])('judges the quantity "%s"', (text, error) => expect(quantityError(text)).toBe(error));
});
