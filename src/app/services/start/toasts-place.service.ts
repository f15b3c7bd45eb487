import { DOCUMENT, inject, Injectable } from '@angular/core';

/** By as much the middle button of a footer comes nearer than the footer. */
const MIDDLE_BUTTON_PX = 4;
/** The comments have a scrolling part of their own. */
const CONTENT = 'ion-content, .scroll-area';

/** Keeps short messages clear of the buttons below a page, also when another page or a form comes meanwhile. */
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
        toast.style.setProperty('--space-below', `${this.heightBelowContent()}px`);
        following = requestAnimationFrame(place);
      };
      place();
      toast.addEventListener('ionToastDidDismiss', () => cancelAnimationFrame(following), { once: true });
    });
  }

  /** Whatever stands below the scrolling part of the page or form on top. */
  private heightBelowContent(): number {
    const contents = [...this.document.querySelectorAll<HTMLElement>(CONTENT)];
    const shown = contents.filter((content) => content.offsetParent).at(-1);
    const page = shown?.closest('.ion-page');
    if (!shown || !page) return 0;
    // A page that still moves in takes both along.
    const height = page.getBoundingClientRect().bottom - shown.getBoundingClientRect().bottom;
    return height > 0 ? height + MIDDLE_BUTTON_PX : 0;
  }
}
