import { afterNextRender, type Signal, signal } from '@angular/core';

/** Turns true once the component has been on the screen for a moment, for what may come a little later. */
export function afterFirstPaint(): Signal<boolean> {
  const isPainted = signal(false);
  afterNextRender(() => requestAnimationFrame(() => setTimeout(() => isPainted.set(true))));
  return isPainted.asReadonly();
}
