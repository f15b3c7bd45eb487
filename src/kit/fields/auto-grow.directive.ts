import { afterNextRender, DestroyRef, Directive, effect, ElementRef, inject, input } from '@angular/core';

/** Makes a text area as high as its text, within the limits of its styles. */
@Directive({ selector: 'textarea[libAutoGrow]', host: { '(input)': 'resize()' } })
export class AutoGrowDirective {
  /** The text area's value. It is needed to notice a text that was not typed. */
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
      // The lines change when the phone is turned, and when a hidden form appears.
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
    // The text area is made small to be measured. This keeps the page from jumping meanwhile.
    frame.style.minHeight = `${frame.offsetHeight}px`;
    element.style.height = 'auto';
    element.style.height = `${element.scrollHeight + element.offsetHeight - element.clientHeight}px`;
    frame.style.minHeight = '';
  }
}
