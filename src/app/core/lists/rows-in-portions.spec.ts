import { signal } from '@angular/core';
import { afterPaint } from '../ui/after-paint';
import { PagedList } from './paged-list';
import { rowsInPortions } from './rows-in-portions';

it('begins with a screenful again for the rows of another search, and keeps its place among the same ones', async () => {
  const from = (first: number, count = 60) =>
    Array.from({ length: count }, (_, index) => ({ id: first + index }));
  let answer = from(100);
  let searched = '';
  const by = () => searched;
  const [list, other] = [1, 2].map(() => new PagedList<{ id: number }>(async () => answer, { by }));
  const shown = signal(list);
  const { rows, areAllDrawn, goOn } = rowsInPortions(shown);
  const load = async (next: { id: number }[], work = () => list.reload()) => {
    answer = next;
    await work();
    return rows().length;
  };
  const drawAll = async () => {
    while (!areAllDrawn()) {
      goOn();
      await new Promise<void>(afterPaint);
    }
  };

  expect(await load(from(100))).toBe(2);
  await drawAll();
  expect(await load(from(80))).toBe(60);
  expect(await load(from(30), () => list.refresh())).toBe(60);
  searched = 'pump';
  expect(await load(from(85))).toBe(2);
  await drawAll();
  // The list's foot goes when the next page comes, and the rows above would sink into its place.
  expect(await load(from(85, 80))).toBe(62);
  await drawAll();
  await other.reload();
  shown.set(other);
  expect(rows()).toHaveLength(2);
});
