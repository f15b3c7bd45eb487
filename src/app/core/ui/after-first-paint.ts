import { afterNextRender, type Signal, signal } from '@angular/core';

/** Runs the work once what has just been changed is on the screen. */
export function afterPaint(work: () => void): void {
  requestAnimationFrame(() => setTimeout(work));
}

/** Turns true once the component has been on the screen for a moment, for what may come a little later. */
export function afterFirstPaint(): Signal<boolean> {
  const isPainted = signal(false);
  afterNextRender(() => afterPaint(() => isPainted.set(true)));
  return isPainted.asReadonly();
}
