import { inject, Injectable } from '@angular/core';
import { ClickGeneratedLinkDirective } from './click-generated-link.directive';

/** Keeps the web view from following a link: it would leave the app, or start it anew and lose what is open. */
@Injectable({ providedIn: 'root' })
export class WebViewGuard {
  private readonly generatedLinks = inject(ClickGeneratedLinkDirective);

  start(): void {
    // On its way down: a screen may keep a tap from rising.
    document.addEventListener('click', (event) => this.handleTap(event), { capture: true });
  }

  private handleTap(event: Event): void {
    const element = event.target as Element;
    const link = element.closest<HTMLElement>('a[href]:not([download]), area[href]');
    // A tap into a text that is being written only moves the cursor.
    if (!link || link.isContentEditable) return;
    event.preventDefault();
    // Who shows a link hears of taps on itself only, not on bold text inside it or on a part of a picture.
    if (link !== element || link.matches('area')) this.generatedLinks.follow(link);
  }
}
