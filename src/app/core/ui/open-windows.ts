import { DOCUMENT, inject, Injectable } from '@angular/core';
import { AlertService } from './alert.service';

/** The prompt for an update that must be made first stays until it has been made. */
const OPEN_WINDOW =
  ':is(ion-modal, ion-popover, ion-alert, ion-action-sheet):not(.overlay-hidden, .hard-update-modal)';

/** Whatever lies over the pages and was opened by or for an agent. */
@Injectable({ providedIn: 'root' })
export class OpenWindows {
  private readonly alertService = inject(AlertService);
  private readonly document = inject(DOCUMENT);

  /**
   * Opens a page where the agent sees it, which is not below a window. One may hold what they have typed, so they
   * are asked before it closes.
   */
  async makeWay(openPage: () => Promise<unknown>): Promise<void> {
    const isCovered = this.document.querySelector('ion-modal:not(.overlay-hidden)');
    if (isCovered) {
      if (!(await this.alertService.askToLeave())) return;
      await this.closeAll();
    }
    await openPage();
  }

  /** Closes them all without an answer, the last one first. None may ask whether it should. */
  async closeAll(): Promise<void> {
    const windows = [...this.document.querySelectorAll<HTMLIonModalElement>(OPEN_WINDOW)].reverse();
    for (const window of windows) await window.dismiss(undefined, 'handler');
  }
}
