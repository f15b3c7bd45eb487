import { inject, Injectable } from '@angular/core';
import { ClickGeneratedLinkDirective } from './click-generated-link.directive';

/** Keeps the web view from following a link itself: it would leave the app, or restart it and lose what is open. */
@Injectable({ providedIn: 'root' })
export class WebViewGuard {
  private readonly generatedLinks = inject(ClickGeneratedLinkDirective);

  start(): void {
    // Caught on the way down, since a screen may stop a tap from bubbling.
    document.addEventListener('click', (event) => this.handleTap(event), { capture: true });
  }

  private handleTap(event: Event): void {
    const element = event.target as Element;
    const link = element.closest<HTMLElement>('a[href]:not([download]), area[href]');
    // In text that is being edited a tap only moves the cursor.
    if (!link || link.isContentEditable) return;
    event.preventDefault();
    // Other components react only to taps on the link itself, not on bold text or a picture inside it.
    if (link !== element || link.matches('area')) this.generatedLinks.follow(link);
  }
}
