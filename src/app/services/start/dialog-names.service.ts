import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** The elements that can name a window. The first one with a text does. */
const TITLES = [
  '.ion-page[aria-label]',
  'lib-page-title',
  'lib-sheet-modal-header-title',
  '.ui-alert-modal .header',
  '[role=heading], h1, h2, h3',
  '.ui-alert-modal .content',
  // The placeholder of a picker's search field says what is being chosen.
  'lib-header-wrapper input',
];

/**
 * Gives each window a name for screen readers. The framework's dialog can't refer to a title by `aria-labelledby`, so
 * the title's text is copied.
 */
@Injectable({ providedIn: 'root' })
export class DialogNamesService {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);

  start(): void {
    this.document.addEventListener('ionModalDidPresent', ({ target }) => {
      const modal = target as HTMLIonModalElement;
      const dialog = modal.shadowRoot?.querySelector('[role=dialog]');
      // A window that opens again may have another title.
      if (dialog) dialog.ariaLabel = titleOf(modal);
      // The framework's own text is always English.
      const handle = modal.shadowRoot?.querySelector('.modal-handle');
      if (handle) handle.ariaLabel = this.translate.instant('components.sheet-handle') as string;
    });
    this.document.addEventListener('ionPopoverWillPresent', ({ target }) => {
      const popover = target as HTMLIonPopoverElement;
      const opener = (popover.event as Event | undefined)?.target as Element | null | undefined;
      popover.role ??= 'dialog';
      popover.ariaLabel ??=
        nameOf(opener?.closest('[aria-label], button, [role=button]')) ||
        // A menu that opened by a long touch has nothing but its entries.
        (popover.querySelector('app-actions-popover')
          ? (this.translate.instant('defaults.actions') as string)
          : titleOf(popover));
    });
    this.document.addEventListener('ionAlertWillPresent', ({ target }) => {
      const dialog = (target as Element).querySelector('.alert-wrapper:not([aria-labelledby])');
      const message = dialog?.querySelector('.alert-message');
      if (message) dialog?.setAttribute('aria-labelledby', message.id);
    });
    // The icon at the end of a message is a button that closes it.
    this.document.addEventListener('ionToastWillPresent', ({ target }) => {
      const signs = (target as Element).shadowRoot?.querySelectorAll('.toast-button-icon-only') ?? [];
      for (const sign of signs) sign.ariaLabel ??= this.translate.instant('button.close') as string;
    });
  }
}

function titleOf(window: HTMLElement): string {
  const titles = TITLES.map((selector) => nameOf(window.querySelector(selector)));
  // A sheet without a title is named by its first line.
  return titles.find(Boolean) ?? window.innerText.trim().split('\n')[0];
}

function nameOf(element?: Element | null): string {
  return element?.ariaLabel ?? element?.textContent.replace(/\s+/g, ' ').trim() ?? '';
}
