import { computed, effect, linkedSignal, type Signal, untracked } from '@angular/core';
import { afterPaint } from '../ui/after-paint';
import type { PagedRows } from './paged-rows';

/** Counted for tickets, whose rows are the highest. */
const SCREENFUL = 3;
/** A phone that has drawn a portion this quickly gets a row more the next time. A slow one gets them one by one. */
const QUICK_MS = 24;
/** As many rows as the server sends at once. */
const PAGE = 20;

interface Portions<T> {
  rows: Signal<readonly T[]>;
  areAllDrawn: Signal<boolean>;
  /** The other rows are drawn when the agent comes near them. */
  isWaiting: Signal<boolean>;
  drawOn: () => void;
}

interface Source<T> {
  list: PagedRows<T>;
  rows: readonly T[];
  firstPages: number;
}

/**
 * Draws the rows of a long list a few at a time, beginning with a screenful: a slow phone would stand still while it
 * draws them all. It starts again for another search, but not when single rows change.
 */
export function rowsInPortions<T extends { id: unknown }>(list: Signal<PagedRows<T>>): Portions<T> {
  const rows = computed(() => list().items());
  const length = computed(() => rows().length);
  const drawn = linkedSignal<Source<T>, number>({
    source: () => ({ list: list(), rows: rows(), firstPages: list().firstPages() }),
    computation: (now, before) =>
      !before || isAnother(now, before.source, before.value) ? SCREENFUL : before.value,
  });
  const wanted = linkedSignal({
    source: () => [length(), list().firstPages()],
    computation: () => (Math.floor(untracked(drawn) / PAGE) + 1) * PAGE,
  });
  const areAllDrawn = computed(() => drawn() >= length());
  const isWaiting = computed(() => !areAllDrawn() && drawn() >= wanted());
  let portion = 1;
  effect(() => {
    if (areAllDrawn() || isWaiting()) return;
    const [count, start] = [drawn(), performance.now()];
    afterPaint(() => {
      // New rows have come meanwhile and have started a turn of their own.
      if (drawn() !== count) return;
      portion = performance.now() - start < QUICK_MS ? portion + 1 : 1;
      drawn.set(Math.min(count + portion, wanted()));
    });
  });
  return {
    rows: computed(() => (areAllDrawn() ? rows() : rows().slice(0, drawn()))),
    areAllDrawn,
    isWaiting,
    drawOn: () => wanted.update((count) => count + PAGE),
  };
}

/** Whether the rows are those of another list or search: less than half of the drawn ones are still there. */
function isAnother<T extends { id: unknown }>(now: Source<T>, before: Source<T>, drawn: number): boolean {
  if (now.list !== before.list) return true;
  if (now.firstPages === before.firstPages) return false;
  const known = new Set(before.rows.slice(0, drawn).map(({ id }) => id));
  const next = now.rows.slice(0, drawn);
  return next.filter(({ id }) => known.has(id)).length < next.length / 2;
}
