import { DestroyRef, inject } from '@angular/core';

/** Closes a modal with its page, also one that is still opening, which the framework would leave open. */
export function closeWithScreen(modal: () => { dismiss(): Promise<boolean> } | undefined): void {
  inject(DestroyRef).onDestroy(() => void modal()?.dismiss());
}
