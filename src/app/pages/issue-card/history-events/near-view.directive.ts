import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

const DISTANCE = '500px';

/** Tells when scrolling brings the host near to what the agent sees, also when it stands there from the start. */
@Directive({ selector: '[nearView]' })
export class NearViewDirective {
  readonly nearView = output();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    // The scrolling parent is known only when the host stands in it.
    queueMicrotask(() => {
      if (destroyRef.destroyed) return;
      const observer = new IntersectionObserver(
        (entries) => {
          if (entries.at(-1)?.isIntersecting) this.nearView.emit();
        },
        { root: host.closest('.scroll-area'), rootMargin: DISTANCE },
      );
      observer.observe(host);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }
}
