import { effect, type Signal, signal } from '@angular/core';

const SCREENFUL = 5;

/** The rows of a long list, of which the first are drawn by themselves: they need not wait for those below them. */
export function screenfulFirst<T>(rows: Signal<readonly T[]>): () => readonly T[] {
  const isDrawn = signal(false);
  const whenDrawn = effect(() => {
    if (!rows().length) return;
    whenDrawn.destroy();
    requestAnimationFrame(() => setTimeout(() => isDrawn.set(true)));
  });
  return () => (isDrawn() ? rows() : rows().slice(0, SCREENFUL));
}
