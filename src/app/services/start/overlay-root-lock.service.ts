import { inject, Injectable } from '@angular/core';
import { Environment } from '@app/core/configuration/environment';

const OVERLAY_KINDS = ['Alert', 'ActionSheet', 'Loading', 'Modal', 'Popover'];

/**
 * The framework hides the page from test and accessibility tools while a window is open. This shows it again after the
 * last one has closed.
 */
@Injectable({ providedIn: 'root' })
export class OverlayRootLockService {
  private readonly environment = inject(Environment);
  private readonly presented = new Set<EventTarget | null>();

  start(): void {
    if (this.environment.isProduction()) return;
    for (const kind of OVERLAY_KINDS) {
      document.addEventListener(`ion${kind}WillPresent`, ({ target }) => this.presented.add(target));
      document.addEventListener(`ion${kind}DidDismiss`, ({ target }) => this.release(target));
    }
  }

  private release(overlay: EventTarget | null): void {
    this.presented.delete(overlay);
    if (this.presented.size > 0) return;
    document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  }
}
