import { Directive, ElementRef, inject } from '@angular/core';

/**
 * Makes a host whose taps the screen handles a button for the keyboard and the screen reader too.
 * A host that only shows something takes `role="none" tabindex="-1"` where it is placed.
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
    // Keys pressed in a field or a button inside the host are not the host's.
    if (event.target !== this.host) return;
    event.preventDefault();
    this.host.click();
  }
}
