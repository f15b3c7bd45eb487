import { computed, effect, type Signal, signal } from '@angular/core';
import { afterPaint } from '../ui/after-first-paint';

/** About a screenful. */
const PORTION = 5;

interface Portions<T> {
  rows: Signal<readonly T[]>;
  areAllDrawn: Signal<boolean>;
}

/** The rows of a long list, drawn a few at a time: the page would stand still while a slow phone draws them all. */
export function rowsInPortions<T>(rows: Signal<readonly T[]>): Portions<T> {
  const drawn = signal(PORTION);
  const areAllDrawn = computed(() => drawn() >= rows().length);
  effect(() => {
    const count = drawn();
    if (!areAllDrawn()) afterPaint(() => drawn.set(count + PORTION));
  });
  return { rows: computed(() => (areAllDrawn() ? rows() : rows().slice(0, drawn()))), areAllDrawn };
}
