import { DOCUMENT, inject, Injectable } from '@angular/core';
import { AlertService } from './alert.service';

/** The prompt for a forced update stays until the update has been made. */
const OPEN_WINDOW =
  ':is(ion-modal, ion-popover, ion-alert, ion-action-sheet):not(.overlay-hidden, .hard-update-modal)';

/** Closes the windows over a page before another page opens. */
@Injectable({ providedIn: 'root' })
export class OpenWindows {
  private readonly alertService = inject(AlertService);
  private readonly document = inject(DOCUMENT);

  /**
   * Opens a page where the agent can see it. An open form may hold what the agent has typed, so they are asked before
   * it closes.
   */
  async makeWay(openPage: () => Promise<unknown>): Promise<void> {
    const isCovered = this.document.querySelector('ion-modal:not(.overlay-hidden)');
    if (isCovered) {
      if (!(await this.alertService.askToLeave())) return;
      await this.closeAll();
    }
    await openPage();
  }

  /** Closes all windows without a result, the last one first, and without asking. */
  async closeAll(): Promise<void> {
    const windows = [...this.document.querySelectorAll<HTMLIonModalElement>(OPEN_WINDOW)].reverse();
    for (const window of windows) await window.dismiss(undefined, 'handler');
  }
}
