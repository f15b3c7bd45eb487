import { ElementRef, inject } from '@angular/core';

/**
 * Tells whether the component's element has a CSS class, to tell screen readers the same. Host bindings are checked
 * after those of the parent, so the result is always up to date.
 */
export function hostClass(name: string): () => boolean {
  const { classList } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  return () => classList.contains(name);
}
