import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  input,
  output,
  viewChild,
} from '@angular/core';

/**
 * Stands behind the last row and tells when the agent comes near it. Where the rows go upwards, as in a conversation, it
 * has the class `upwards`.
 */
@Component({
  selector: 'app-near-end',
  template: `<div #nearEnd></div>`,
  styles: `
    :host {
      display: block;
      position: relative;
    }
    /* Covers the last rows, so that the next page is usually loaded before the agent reaches the end. */
    div {
      position: absolute;
      bottom: 0;
      width: 1px;
      height: var(--distance, 400px);
      pointer-events: none;
    }
    :host(.upwards) div {
      top: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NearEndComponent {
  /** What may go on. When it changes and the end is still near, it tells again; while nothing can go on, it doesn't. */
  readonly of = input.required<unknown>();
  readonly reached = output();

  private readonly nearEnd = viewChild.required<ElementRef<HTMLElement>>('nearEnd');

  constructor() {
    effect((onCleanup) => {
      if (!this.of()) return;
      const observer = new IntersectionObserver((entries) => {
        // Rows may get their height only now and push the end away again. The agent has come near it all the same.
        if (entries.some(({ isIntersecting }) => isIntersecting)) this.reached.emit();
      });
      observer.observe(this.nearEnd().nativeElement);
      onCleanup(() => observer.disconnect());
    });
  }
}
