import { DOCUMENT, inject, Injectable } from '@angular/core';

/** What lies on the screen: the page, the side menu, windows. A modal's frame takes taps whatever holds the modal. */
const LAYERS = 'ion-app > *, ion-modal > *';
const HELD = 'held-taps';
const HELD_FAST = 'held-fast';
/** Within this time and distance a second tap belongs to the first. */
const DOUBLE_TAP = { ms: 300, px: 40 };
/** Modals take their time to rise. */
const PAGE = 'ion-router-outlet > .ion-page';
const WAY_OUT = 'lib-back-button, .way-out, app-sidebar-menu';

/**
 * Keeps what is on the screen from being tapped twice. What opens later, such as an alert, answers taps; so do the
 * buttons that lead away, unless the screen is held fast.
 */
@Injectable({ providedIn: 'root' })
export class HeldTaps {
  private readonly document = inject(DOCUMENT);

  private readonly holds = new Set<{ isFast: boolean }>();

  private last?: { tap: MouseEvent; page: Element | null };

  constructor() {
    // The styles stop fingers, but not keys.
    this.document.addEventListener('click', (event) => this.stopKey(event), true);
    this.document.addEventListener('click', (event) => this.stopSecondTap(event), true);
  }

  /** Answers what ends the hold. */
  take({ isFast }: { isFast: boolean }): () => void {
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
    if (isHeld && !leadsAway) stop(event);
  }

  /** The second tap of a double tap may come later than the page that the first one has opened. */
  private stopSecondTap(tap: MouseEvent): void {
    const { last } = this;
    const page = (tap.target as Element).closest(PAGE);
    this.last = { tap, page };
    if (page && last?.page?.isConnected && last.page !== page && isDoubleTap(last.tap, tap)) stop(tap);
  }
}

function isDoubleTap(first: MouseEvent, second: MouseEvent): boolean {
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  const isByFinger = second.detail > 0;
  return isByFinger && distance < DOUBLE_TAP.px && second.timeStamp - first.timeStamp < DOUBLE_TAP.ms;
}

function stop(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
