import { ElementRef, inject } from '@angular/core';

/**
 * Looks whether the host carries a class that its screen sets, for what a screen reader should hear of it.
 * Host bindings are checked right after the screen's own, so they follow every change.
 */
export function hostClass(name: string): () => boolean {
  const { classList } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return () => classList.contains(name);
}
