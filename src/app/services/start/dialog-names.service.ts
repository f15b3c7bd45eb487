import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** What says in words what a window is for. The first that has any names it. */
const TITLES = [
  '.ion-page[aria-label]',
  'lib-page-title',
  'lib-sheet-modal-header-title',
  '.ui-alert-modal .header',
  '[role=heading], h1, h2, h3',
  '.ui-alert-modal .content',
  // A picker's search field says what is looked for.
  'lib-header-wrapper input',
];

/**
 * Tells screen readers the name of each window that opens. The framework draws the dialog itself out of reach of
 * `aria-labelledby`, so its name is a copy of the title that stands in it.
 */
@Injectable({ providedIn: 'root' })
export class DialogNamesService {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);

  start(): void {
    this.document.addEventListener('ionModalDidPresent', ({ target }) => {
      const modal = target as HTMLIonModalElement;
      const dialog = modal.shadowRoot?.querySelector('[role=dialog]');
      // One that was open before may show something else by now.
      if (dialog) dialog.ariaLabel = titleOf(modal);
      // The framework speaks English only.
      const handle = modal.shadowRoot?.querySelector('.modal-handle');
      if (handle) handle.ariaLabel = this.translate.instant('components.sheet-handle') as string;
    });
    this.document.addEventListener('ionPopoverWillPresent', ({ target }) => {
      const popover = target as HTMLIonPopoverElement;
      const opener = (popover.event as Event | undefined)?.target as Element | null | undefined;
      popover.role ??= 'dialog';
      popover.ariaLabel ??=
        nameOf(opener?.closest('[aria-label], button, [role=button]')) ||
        // A menu that was opened by a touch held on an item holds nothing but its actions.
        (popover.querySelector('app-actions-popover')
          ? (this.translate.instant('defaults.actions') as string)
          : titleOf(popover));
    });
    this.document.addEventListener('ionAlertWillPresent', ({ target }) => {
      const dialog = (target as Element).querySelector('.alert-wrapper:not([aria-labelledby])');
      const message = dialog?.querySelector('.alert-message');
      if (message) dialog?.setAttribute('aria-labelledby', message.id);
    });
    // The sign at the end of a message is a button that closes it.
    this.document.addEventListener('ionToastWillPresent', ({ target }) => {
      const signs = (target as Element).shadowRoot?.querySelectorAll('.toast-button-icon-only') ?? [];
      for (const sign of signs) sign.ariaLabel ??= this.translate.instant('button.close') as string;
    });
  }
}

function titleOf(window: HTMLElement): string {
  const titles = TITLES.map((selector) => nameOf(window.querySelector(selector)));
  // A sheet without a title begins with what it is about.
  return titles.find(Boolean) ?? window.innerText.trim().split('\n')[0];
}

function nameOf(element?: Element | null): string {
  return element?.ariaLabel ?? element?.textContent.replace(/\s+/g, ' ').trim() ?? '';
}
