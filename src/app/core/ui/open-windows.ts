import { DOCUMENT, inject, Injectable } from '@angular/core';

/** The prompt for an update that must be made first stays until it has been made. */
const OPEN_WINDOW =
  ':is(ion-modal, ion-popover, ion-alert, ion-action-sheet):not(.overlay-hidden, .hard-update-modal)';

/** Whatever lies over the pages and was opened by or for an agent. */
@Injectable({ providedIn: 'root' })
export class OpenWindows {
  private readonly document = inject(DOCUMENT);

  /** Closes them all without an answer, the last one first. None may ask whether it should. */
  async closeAll(): Promise<void> {
    const windows = [...this.document.querySelectorAll<HTMLIonModalElement>(OPEN_WINDOW)].reverse();
    for (const window of windows) await window.dismiss(undefined, 'handler');
  }
}
