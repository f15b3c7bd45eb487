import { DOCUMENT, inject, Injectable } from '@angular/core';
import { rememberChange } from './double-taps';

/** What lies on the screen: the page, the side menu, windows. A modal's frame takes taps whatever holds the modal. */
const LAYERS = 'ion-app > *, ion-modal > *';
const HELD = 'held-taps';
const HELD_FAST = 'held-fast';
const WAY_OUT = 'lib-back-button, .way-out, app-sidebar-menu';

/**
 * Keeps what is on the screen from being tapped twice. What opens later, such as an alert, answers taps; so do the
 * buttons that lead away, unless the screen is held fast.
 */
@Injectable({ providedIn: 'root' })
export class HeldTaps {
  private readonly document = inject(DOCUMENT);

  private readonly holds = new Set<{ isFast: boolean }>();

  constructor() {
    // The styles stop fingers, but not keys.
    this.document.addEventListener('click', (event) => this.stopKey(event), true);
  }

  /** Answers what ends the hold. */
  take({ isFast }: { isFast: boolean }): () => void {
    // A hold may end before the second half of a double tap.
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
