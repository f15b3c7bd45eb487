import { markStoredCopy } from '@app/core/records/stored-copy';
import { knownRows } from './known-rows';

const page = (...records: number[]) => ({ records, totalCount: records.length, totalPages: 1 });

it.each([
  ['an empty answer of the server', page(), 3, true],
  ['a copy with rows', markStoredCopy(page(1)), 3, true],
  ['an empty copy of an empty list', markStoredCopy(page()), 0, true],
  ['an empty copy of a list with rows', markStoredCopy(page()), 3, false],
  ['an empty copy of an unknown list', markStoredCopy(page()), undefined, false],
])('%s', async (_, answer, count, isKnown) => {
  expect(await knownRows(answer, () => Promise.resolve(count))).toBe(isKnown ? answer : undefined);
});
