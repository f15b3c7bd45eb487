import { DOCUMENT, inject, Injectable } from '@angular/core';

const FOLLOWING_MS = 200;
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
      const place = () => toast.style.setProperty('--space-below', `${this.heightBelowContent()}px`);
      place();
      const following = setInterval(place, FOLLOWING_MS);
      toast.addEventListener('ionToastDidDismiss', () => clearInterval(following), { once: true });
    });
  }

  /** Whatever stands below the scrolling part of the page or form on top. */
  private heightBelowContent(): number {
    const contents = [...this.document.querySelectorAll<HTMLElement>(CONTENT)];
    const shown = contents.filter((content) => content.offsetParent).at(-1);
    if (!shown) return 0;
    const height = window.innerHeight - shown.getBoundingClientRect().bottom;
    return height > 0 ? height + MIDDLE_BUTTON_PX : 0;
  }
}
