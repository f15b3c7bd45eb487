import { DOCUMENT, inject, Injectable } from '@angular/core';
import { GuardsCheckEnd, Router } from '@angular/router';

/** An alert doesn't count: what its button begins belongs to the screen below. */
const MODAL = 'ion-modal:not(.ui-alert-modal)';

/**
 * Tells whether the agent has left the page or modal on which some work began. Take the `signal` before the work; if it
 * has aborted afterwards, open nothing.
 */
@Injectable({ providedIn: 'root' })
export class OpenScreen {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);

  private page = new AbortController();
  private readonly modals = new WeakMap<Element, AbortController>();
  /**
   * A modal that is opening. Its content may already wait for something, while the framework still marks the modal as
   * closed.
   */
  private openingModal?: Element;

  constructor() {
    // Right after this event the next page is made, and may begin to wait.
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

  /** The signal of the modal on top, or else of the page. */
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
