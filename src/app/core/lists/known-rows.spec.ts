import { knownRows } from './known-rows';

const page = (...records: number[]) => ({ records, totalCount: records.length, totalPages: 1 });

it.each([
  ['an empty answer of the server', { value: page(), isCopy: false }, 3, true],
  ['a copy with rows', { value: page(1), isCopy: true }, 3, true],
  ['an empty copy of an empty list', { value: page(), isCopy: true }, 0, true],
  ['an empty copy of a list with rows', { value: page(), isCopy: true }, 3, false],
  ['an empty copy of an unknown list', { value: page(), isCopy: true }, undefined, false],
])('%s', async (_, reading, count, isKnown) => {
  expect(await knownRows(reading, () => Promise.resolve(count))).toBe(isKnown ? reading : undefined);
});
