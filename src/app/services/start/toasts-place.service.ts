import { DOCUMENT, inject, Injectable } from '@angular/core';

/** The middle button of a footer rises above it by this much. */
const MIDDLE_BUTTON_PX = 4;
/** The framework leaves this gap around a message. */
const GAP_PX = 10;
/** The page of comments has its own scrolling element. */
const CONTENT = 'ion-content, .scroll-area';
const MENU_CONTENT = 'ion-menu.show-menu ion-content';
/** In these elements the agent reads at the end, for example the newest comment. */
const READ_AT_END = '.scroll-area, page-check-list > *';

/**
 * Keeps short messages from covering the buttons at the end of a page or what is read there, also when another page or
 * form opens meanwhile.
 */
@Injectable({ providedIn: 'root' })
export class ToastsPlaceService {
  private readonly document = inject(DOCUMENT);

  start(): void {
    this.document.addEventListener('ionToastWillPresent', ({ target }) =>
      this.follow(target as HTMLIonToastElement),
    );
    // Requests may have failed before the app was drawn.
    this.document.querySelectorAll('ion-toast').forEach((toast) => this.follow(toast));
  }

  private follow(toast: HTMLIonToastElement): void {
    // As the topmost window a message would take the back button and Escape from the window below.
    toast.overlayIndex = 0;
    let following = 0;
    // Checked in every frame, since a new button under the message could not be tapped.
    const place = () => {
      const space = this.spaceBelow(toast);
      // Whatever lies below the message already leaves room for the phone's edge.
      if (space) toast.style.setProperty('--ion-safe-area-bottom', `${space}px`);
      else toast.style.removeProperty('--ion-safe-area-bottom');
      following = requestAnimationFrame(place);
    };
    place();
    toast.addEventListener('ionToastDidDismiss', () => cancelAnimationFrame(following), { once: true });
  }

  private spaceBelow(toast: HTMLElement): number {
    const content = this.contentOnTop();
    const page = content?.closest('.ion-page, ion-menu');
    if (!content || !page) return 0;
    // Measured against the page, which may still be moving in.
    const [{ top, bottom }, whole] = [content.getBoundingClientRect(), page.getBoundingClientRect()];
    const height = toast.shadowRoot?.querySelector('.toast-wrapper')?.clientHeight ?? 0;
    if (content.matches(MENU_CONTENT)) {
      // Below the last entry, or over the agent's name where the entries need the whole height.
      const lastEntry = content.lastElementChild?.getBoundingClientRect().bottom ?? bottom;
      return whole.bottom - lastEntry < height + 2 * GAP_PX ? whole.bottom - top - GAP_PX : 0;
    }
    if (content.matches(READ_AT_END)) return Math.max(whole.bottom - top - height - 2 * GAP_PX, 0);
    const floating = content.querySelector<HTMLElement>('app-fab-button');
    const end = floating?.offsetParent ? floating.getBoundingClientRect().top : bottom;
    const covered = whole.bottom - end;
    return covered > 0 ? covered + MIDDLE_BUTTON_PX : 0;
  }

  private contentOnTop(): HTMLElement | undefined {
    const contents = [...this.document.querySelectorAll<HTMLElement>(CONTENT)];
    const last = contents.filter((content) => content.offsetParent).at(-1);
    // The open menu covers the pages that follow it, and stays open below the windows that it opens.
    const menu = this.document.querySelector<HTMLElement>(MENU_CONTENT);
    return last?.closest('ion-modal') ? last : (menu ?? last);
  }
}
