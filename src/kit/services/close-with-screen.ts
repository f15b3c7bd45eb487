import { DestroyRef, inject } from '@angular/core';

/** A modal that is still rising when its screen goes would stay: the framework takes away only what has risen. */
export function closeWithScreen(modal: () => { dismiss(): Promise<boolean> } | undefined): void {
  inject(DestroyRef).onDestroy(() => void modal()?.dismiss());
}
