import { computed, linkedSignal, signal, type Signal, type WritableSignal } from '@angular/core';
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
  /** As that of the list, but also while rows are still to be drawn. */
  openEnd: Signal<unknown>;
  /** The agent comes near the end: draws the next portion, or lets the list load its next page. */
  goOn: () => void;
}

interface Block<T> {
  /** The place of its first row in the list. */
  start: number;
  rows: readonly T[];
}

/**
 * Draws the rows of a long list a few at a time, beginning with a screenful: a slow phone would stand still while it
 * draws them all. Each portion is created in one frame and shown in the next one, since both at once would take too long
 * for a list that is being scrolled.
 */
export function rowsInPortions<T>(list: Signal<PagedRows<T>>): Portions<T> {
  const rows = computed(() => list().items());
  const drawn = drawnCount(list);
  /** The place of the first row that waits for its own frame. */
  const waitingFrom = signal(Infinity);
  const shown = computed(() => Math.min(drawn(), waitingFrom()));
  const areAllDrawn = computed(() => drawn() >= rows().length);
  const drawnRows = computed(() => (areAllDrawn() ? rows() : rows().slice(0, drawn())));
  let portion = 1;
  const drawOn = () => {
    if (shown() < drawn()) return;
    const start = performance.now();
    waitingFrom.set(drawn());
    drawn.update((count) => count + portion);
    afterPaint(() => {
      portion = performance.now() - start < QUICK_MS ? portion + 1 : 1;
      waitingFrom.set(Infinity);
    });
  };
  return {
    rows: drawnRows,
    blocks: computed(() => inBlocks(drawnRows())),
    areAllDrawn,
    shown,
    openEnd: computed(() => (areAllDrawn() ? list().openEnd() : [shown(), rows()])),
    goOn: () => (areAllDrawn() ? void list().loadMore() : drawOn()),
  };
}

/**
 * It begins with a screenful for each list, and again when its rows answer something else. Each later change of the list
 * brings a screenful at once too: when the next page comes, the rows above would otherwise sink into the place of the
 * list's foot, which goes in that moment.
 */
function drawnCount(list: Signal<PagedRows<unknown>>): WritableSignal<number> {
  const source = () => ({ list: list(), by: list().state().by, length: list().items().length });
  return linkedSignal<ReturnType<typeof source>, number>({
    source,
    computation: (now, before) => {
      const isSame = now.list === before?.source.list && now.by === before.source.by;
      const kept = isSame ? Math.min(before.value, before.source.length, now.length) : 0;
      return kept + SCREENFUL;
    },
  });
}

function inBlocks<T>(rows: readonly T[]): Block<T>[] {
  const starts = rows.map((_, index) => index).filter((index) => index % BLOCK === 0);
  return starts.map((start) => ({ start, rows: rows.slice(start, start + BLOCK) }));
}
