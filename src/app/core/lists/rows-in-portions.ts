import { computed, linkedSignal, signal, type Signal } from '@angular/core';
import { afterPaint } from '../ui/after-paint';
import type { PagedRows } from './paged-rows';

/** Tickets, whose rows are the highest, fill most of a phone's screen with two. */
const SCREENFUL = 2;
/** A phone that has drawn a portion this quickly gets a row more the next time. A slow one gets them one by one. */
const QUICK_MS = 24;
/** As many rows as the server sends, and an even number, since on tablets two stand side by side. */
const BLOCK = 20;

interface Portions<T> {
  rows: Signal<readonly T[]>;
  /** The same rows, a few at a time, which the browser lays out together. */
  blocks: Signal<Block<T>[]>;
  areAllDrawn: Signal<boolean>;
  /** How many rows are shown. The others have just been created. */
  shown: Signal<number>;
  /** Draws the next portion. */
  drawOn: () => void;
}

interface Block<T> {
  /** The place of its first row in the list. */
  start: number;
  rows: readonly T[];
}

interface Source<T> {
  list: PagedRows<T>;
  rows: readonly T[];
  firstPages: number;
}

/**
 * Draws the rows of a long list a few at a time, beginning with a screenful: a slow phone would stand still while it
 * draws them all. Each portion is created in one frame and shown in the next one, since both at once would take too long
 * for a list that is being scrolled. It starts again for another search, but not when single rows change.
 */
export function rowsInPortions<T extends { id: unknown }>(list: Signal<PagedRows<T>>): Portions<T> {
  const rows = computed(() => list().items());
  const drawn = linkedSignal<Source<T>, number>({
    source: () => ({ list: list(), rows: rows(), firstPages: list().firstPages() }),
    computation: (now, before) =>
      !before || isAnother(now, before.source, before.value) ? SCREENFUL : before.value,
  });
  const areAllDrawn = computed(() => drawn() >= rows().length);
  const created = signal(0);
  const shownRows = computed(() => (areAllDrawn() ? rows() : rows().slice(0, drawn())));
  let portion = 1;
  return {
    rows: shownRows,
    blocks: computed(() => inBlocks(shownRows())),
    areAllDrawn,
    shown: computed(() => drawn() - created()),
    drawOn: () => {
      if (created()) return;
      const start = performance.now();
      created.set(portion);
      drawn.update((count) => count + portion);
      afterPaint(() => {
        portion = performance.now() - start < QUICK_MS ? portion + 1 : 1;
        created.set(0);
      });
    },
  };
}

function inBlocks<T>(rows: readonly T[]): Block<T>[] {
  const starts = rows.map((_, index) => index).filter((index) => index % BLOCK === 0);
  return starts.map((start) => ({ start, rows: rows.slice(start, start + BLOCK) }));
}

/** Whether the rows are those of another list or search: less than half of the drawn ones are still there. */
function isAnother<T extends { id: unknown }>(now: Source<T>, before: Source<T>, drawn: number): boolean {
  if (now.list !== before.list) return true;
  if (now.firstPages === before.firstPages) return false;
  const known = new Set(before.rows.slice(0, drawn).map(({ id }) => id));
  const next = now.rows.slice(0, drawn);
  return next.filter(({ id }) => known.has(id)).length < next.length / 2;
}
