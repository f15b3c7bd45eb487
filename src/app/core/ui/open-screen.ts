import { DOCUMENT, inject, Injectable } from '@angular/core';
import { GuardsCheckEnd, Router } from '@angular/router';

/** What an alert's button begins belongs to the screen below, and the alert is on its way out. */
const MODAL = 'ion-modal:not(.ui-alert-modal)';

/**
 * Tells whoever waits for something that the agent has left the page or modal that wanted it: its `signal` then
 * aborts, and what came too late must not open anything over what the agent does now.
 */
@Injectable({ providedIn: 'root' })
export class OpenScreen {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);

  private page = new AbortController();
  private readonly modals = new WeakMap<Element, AbortController>();
  /** Its content may wait for something already, while the framework still marks it as closed. */
  private openingModal?: Element;

  constructor() {
    // The next page may begin to wait while it is made, which comes right after this event.
    this.router.events.subscribe((event) => {
      if (event instanceof GuardsCheckEnd && event.shouldActivate) this.leavePage();
    });
    this.document.addEventListener('ionMount', ({ target }) => {
      if ((target as Element).matches(MODAL)) this.openingModal = target as Element;
    });
    this.document.addEventListener('ionModalDidPresent', () => (this.openingModal = undefined));
    this.document.addEventListener('ionModalWillDismiss', ({ target }) => {
      this.modals.get(target as Element)?.abort();
      this.modals.delete(target as Element);
    });
  }

  /** Of the modal on top, or else of the page. */
  get signal(): AbortSignal {
    // The framework keeps closed overlays in the document and marks them so.
    const modal =
      this.openingModal ?? [...this.document.querySelectorAll(`${MODAL}:not(.overlay-hidden)`)].at(-1);
    return modal ? this.signalOf(modal) : this.page.signal;
  }

  private signalOf(modal: Element): AbortSignal {
    const controller = this.modals.get(modal) ?? new AbortController();
    this.modals.set(modal, controller);
    return controller.signal;
  }

  private leavePage(): void {
    const left = this.page;
    this.page = new AbortController();
    this.openingModal = undefined;
    left.abort();
  }
}
