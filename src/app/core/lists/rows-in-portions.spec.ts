import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterPaint } from '../ui/after-paint';
import { PagedList } from './paged-list';
import { rowsInPortions } from './rows-in-portions';

it('begins with a screenful again for the rows of another search, and keeps its place among the same ones', async () => {
  const from = (first: number, count = 60) =>
    Array.from({ length: count }, (_, index) => ({ id: first + index }));
  let answer = from(100);
  const list = new PagedList<{ id: number }>(async () => answer);
  const { rows, areAllDrawn, isWaiting, drawOn } = TestBed.runInInjectionContext(() =>
    rowsInPortions(signal(list)),
  );
  const load = async (next: { id: number }[], work = () => list.reload()) => {
    answer = next;
    await work();
    return rows().length;
  };

  expect(await load(from(100))).toBe(5);
  while (!areAllDrawn()) {
    if (isWaiting()) drawOn();
    TestBed.tick();
    await new Promise<void>(afterPaint);
  }
  expect(await load(from(80))).toBe(60);
  expect(await load(from(30), () => list.refresh())).toBe(60);
  expect(await load(from(85))).toBe(5);
});
