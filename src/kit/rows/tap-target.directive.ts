import { Directive, ElementRef, inject } from '@angular/core';

/**
 * Makes an element with a click handler a button for keyboards and screen readers. Where it only shows something, set
 * `role="none" tabindex="-1"` on it.
 */
@Directive({
  host: {
    role: 'button',
    tabindex: '0',
    '(keydown.enter)': 'tap($event)',
    '(keydown.space)': 'tap($event)',
  },
})
export class TapTargetDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected tap(event: Event): void {
    // Ignores keys that were pressed in a field or button inside the element.
    if (event.target !== this.host) return;
    event.preventDefault();
    this.host.click();
  }
}
