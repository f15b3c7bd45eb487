import { steadyRow } from './keep-place';

const rows = (ids: string) => [...ids].map((id) => ({ id }));

it.each([
  ['a new row came above', 'abcdef', 'xabcdef', [2, 3]],
  ['the row in sight went to the top', 'abcdef', 'cabdef', [3, 3]],
  ['the next row left', 'abcdef', 'abcef', [4, 3]],
  ['all rows are others', 'abcdef', 'uvwxyz', undefined],
])('finds the row that tells how far the list has moved when %s', (_, former, now, found) => {
  expect(steadyRow(rows(former), rows(now), 2)).toEqual(found);
});
