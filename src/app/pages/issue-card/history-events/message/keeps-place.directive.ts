import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const KEPT_BY_WEB_VIEW = typeof CSS === 'undefined' || CSS.supports('overflow-anchor', 'auto');

/**
 * For the messages of a conversation, whose scrolling starts at the bottom. When a picture comes in and makes a message
 * higher, older ones stay where the agent reads them. An iPhone would move them up.
 */
@Directive({ selector: '[keepsPlace]' })
export class KeepsPlaceDirective {
  private readonly message = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private height?: number;

  constructor() {
    if (KEPT_BY_WEB_VIEW) return;
    const observer = new ResizeObserver(([{ borderBoxSize }]) => this.follow(borderBoxSize[0].blockSize));
    observer.observe(this.message);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  private follow(height: number): void {
    // Another page covers the conversation, and nothing has a height there.
    if (!height) return;
    const growth = height - (this.height ?? height);
    this.height = height;
    const area = this.message.parentElement;
    // At the end the agent waits for the newest message, which stays in view by itself.
    if (!growth || !area || area.scrollTop >= 0) return;
    const isAbove = this.message.getBoundingClientRect().bottom <= area.getBoundingClientRect().top;
    if (!isAbove) area.scrollTop -= growth;
  }
}
