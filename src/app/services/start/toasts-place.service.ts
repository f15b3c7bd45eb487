import { DOCUMENT, inject, Injectable } from '@angular/core';

/** By as much the middle button of a footer comes nearer than the footer. */
const MIDDLE_BUTTON_PX = 4;
/** Around a message, as the framework places it. */
const GAP_PX = 10;
/** The comments have a scrolling part of their own. */
const CONTENT = 'ion-content, .scroll-area';
const MENU_CONTENT = 'ion-menu.show-menu ion-content';
/** Here the agent looks at the end: the newest comment, the next point, the way out. */
const READ_AT_END = `.scroll-area, page-check-list > *, ${MENU_CONTENT}`;

/**
 * Keeps short messages clear of the buttons below a page, or of what is read there, also when another page or a form
 * comes meanwhile.
 */
@Injectable({ providedIn: 'root' })
export class ToastsPlaceService {
  private readonly document = inject(DOCUMENT);

  start(): void {
    this.document.addEventListener('ionToastWillPresent', ({ target }) => {
      const toast = target as HTMLIonToastElement;
      // As the topmost window it would keep the back button and Escape from the one below, which they close.
      toast.overlayIndex = 0;
      let following = 0;
      // In every frame: a button that has just come would be tapped through the message.
      const place = () => {
        const space = this.spaceBelow(toast);
        // What lies below keeps clear of the phone's edge already.
        if (space) toast.style.setProperty('--ion-safe-area-bottom', `${space}px`);
        else toast.style.removeProperty('--ion-safe-area-bottom');
        following = requestAnimationFrame(place);
      };
      place();
      toast.addEventListener('ionToastDidDismiss', () => cancelAnimationFrame(following), { once: true });
    });
  }

  private spaceBelow(toast: HTMLElement): number {
    const content = this.contentOnTop();
    const page = content?.closest('.ion-page, ion-menu');
    if (!content || !page) return 0;
    // A page that still moves in takes both along.
    const [{ top, bottom }, whole] = [content.getBoundingClientRect(), page.getBoundingClientRect()];
    if (content.matches(READ_AT_END)) {
      const height = toast.shadowRoot?.querySelector('.toast-wrapper')?.clientHeight ?? 0;
      return Math.max(whole.bottom - top - height - 2 * GAP_PX, 0);
    }
    const height = whole.bottom - bottom;
    return height > 0 ? height + MIDDLE_BUTTON_PX : 0;
  }

  private contentOnTop(): HTMLElement | undefined {
    const menu = this.document.querySelector<HTMLElement>(MENU_CONTENT);
    const contents = [...this.document.querySelectorAll<HTMLElement>(CONTENT)];
    return menu ?? contents.filter((content) => content.offsetParent).at(-1);
  }
}
