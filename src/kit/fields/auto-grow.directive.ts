import { afterNextRender, DestroyRef, Directive, effect, ElementRef, inject, input } from '@angular/core';

/** Keeps a text area as high as its text; its style sheet sets the limits. */
@Directive({ selector: 'textarea[libAutoGrow]', host: { '(input)': 'resize()' } })
export class AutoGrowDirective {
  /** The text area's value, so that a text set from outside is measured too. */
  readonly text = input<unknown>(undefined, { alias: 'libAutoGrow' });

  private readonly element = inject<ElementRef<HTMLTextAreaElement>>(ElementRef).nativeElement;
  private width = 0;

  constructor() {
    effect(() => {
      this.text();
      this.resizeLater();
    });
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // A turned phone wraps the lines anew; a form that opens hidden gets its width only when it appears.
      const observer = new ResizeObserver(() => {
        if (this.element.clientWidth !== this.width) this.resizeLater();
      });
      observer.observe(this.element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  resizeLater(): void {
    requestAnimationFrame(() => this.resize());
  }

  protected resize(): void {
    const { element } = this;
    const frame = element.parentElement;
    if (!frame) return;
    this.width = element.clientWidth;
    // Without this the page would jump up whenever the text area collapses to be measured.
    frame.style.minHeight = `${frame.offsetHeight}px`;
    element.style.height = 'auto';
    element.style.height = `${element.scrollHeight + element.offsetHeight - element.clientHeight}px`;
    frame.style.minHeight = '';
  }
}
