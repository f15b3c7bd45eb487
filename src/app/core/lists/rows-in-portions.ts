import { computed, effect, type Signal, signal } from '@angular/core';
import { afterPaint } from '../ui/after-paint';

const SCREENFUL = 5;
const PORTION = 3;

interface Portions<T> {
  rows: Signal<readonly T[]>;
  areAllDrawn: Signal<boolean>;
}

/**
 * The rows of a long list, a screenful first and then a few at a time: the page would stand still while a slow phone
 * draws them all.
 */
export function rowsInPortions<T>(rows: Signal<readonly T[]>): Portions<T> {
  const drawn = signal(SCREENFUL);
  const areAllDrawn = computed(() => drawn() >= rows().length);
  effect(() => {
    const count = drawn();
    if (!areAllDrawn()) afterPaint(() => drawn.set(count + PORTION));
  });
  return { rows: computed(() => (areAllDrawn() ? rows() : rows().slice(0, drawn()))), areAllDrawn };
}
