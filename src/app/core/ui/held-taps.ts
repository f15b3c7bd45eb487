import { DOCUMENT, inject, Injectable } from '@angular/core';
import { rememberChange } from './double-taps';

/**
 * The page, the side menu and windows. Modals are named apart, since their frame takes taps even when the modal itself
 * ignores them.
 */
const LAYERS = 'ion-app > *, ion-modal > *';
const HELD = 'held-taps';
const HELD_FAST = 'held-fast';
const WAY_OUT = 'lib-back-button, .way-out, app-sidebar-menu';

/**
 * Makes the screen ignore taps while something is going on. Windows that open later, such as an alert, still react; so
 * do the buttons that lead away, unless `isFast` is set.
 */
@Injectable({ providedIn: 'root' })
export class HeldTaps {
  private readonly document = inject(DOCUMENT);

  private readonly holds = new Set<{ isFast: boolean }>();

  constructor() {
    // The styles only stop fingers, so keys are stopped here.
    this.document.addEventListener('click', (event) => this.stopKey(event), true);
  }

  /** Returns a function that ends the hold. */
  take({ isFast }: { isFast: boolean }): () => void {
    // The hold may end before the second half of a double tap comes.
    rememberChange();
    const hold = { isFast };
    this.holds.add(hold);
    this.document.querySelectorAll(LAYERS).forEach(({ classList }) => classList.add(HELD));
    this.update();
    return () => {
      this.holds.delete(hold);
      this.update();
    };
  }

  private update(): void {
    const isFast = [...this.holds].some((hold) => hold.isFast);
    this.document.documentElement.classList.toggle(HELD_FAST, isFast);
    if (this.holds.size) return;
    this.document.querySelectorAll(`.${HELD}`).forEach(({ classList }) => classList.remove(HELD));
  }

  private stopKey(event: MouseEvent): void {
    const target = event.target as Element;
    const isByKey = event.isTrusted && event.detail === 0;
    const isHeld = isByKey && this.holds.size > 0 && target.closest(`.${HELD}`);
    const leadsAway = !this.document.documentElement.matches(`.${HELD_FAST}`) && target.closest(WAY_OUT);
    if (!isHeld || leadsAway) return;
    event.preventDefault();
    event.stopPropagation();
  }
}
