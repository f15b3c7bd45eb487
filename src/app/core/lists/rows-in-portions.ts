import { computed, effect, linkedSignal, type Signal, signal, untracked } from '@angular/core';
import { afterPaint } from '../ui/after-paint';

const SCREENFUL = 5;
const PORTION = 3;
/** A phone that has drawn a portion this quickly gets twice as many rows the next time. */
const QUICK_MS = 24;
/** About as many rows as the server sends at once. */
const AHEAD = 20;

interface Portions<T> {
  rows: Signal<readonly T[]>;
  areAllDrawn: Signal<boolean>;
  /** The rest waits until the agent comes near. */
  isWaiting: Signal<boolean>;
  drawOn: () => void;
}

/**
 * The rows of a long list, a screenful first and then a few at a time: the page would stand still while a slow phone
 * draws them all.
 */
export function rowsInPortions<T>(rows: Signal<readonly T[]>): Portions<T> {
  const drawn = signal(SCREENFUL);
  const wanted = linkedSignal({
    source: () => rows().length,
    computation: () => untracked(drawn) + AHEAD,
  });
  const areAllDrawn = computed(() => drawn() >= rows().length);
  const isWaiting = computed(() => !areAllDrawn() && drawn() >= wanted());
  let portion = PORTION;
  effect(() => {
    if (areAllDrawn() || isWaiting()) return;
    const [count, start] = [drawn(), performance.now()];
    afterPaint(() => {
      portion = performance.now() - start < QUICK_MS ? portion * 2 : PORTION;
      drawn.set(Math.min(count + portion, wanted()));
    });
  });
  return {
    rows: computed(() => (areAllDrawn() ? rows() : rows().slice(0, drawn()))),
    areAllDrawn,
    isWaiting,
    drawOn: () => wanted.update((count) => count + AHEAD),
  };
}
