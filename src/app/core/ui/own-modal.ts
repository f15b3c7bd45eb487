import { afterNextRender, ElementRef, inject } from '@angular/core';
import { askBeforeClosing } from '@kit/services/ask-before-closing';
import { AlertService } from './alert.service';

export interface OwnModal {
  dismiss(result?: unknown): void;
  /** Closes the modal with a result. Resolves when the modal has closed, or when its caller has refused the result. */
  closeWith(result: unknown): Promise<unknown>;
}

/**
 * The modal in which a component stands. The framework's controller would close whichever modal is on top, so a second
 * tap would close the form below as well.
 *
 * With `wouldLose` the agent is asked before they go back and lose something. A modal that closes with a result, or
 * that the app closes, as at a sign-out, doesn't ask.
 */
export function injectOwnModal(wouldLose?: () => boolean): OwnModal {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  if (wouldLose) {
    const alertService = inject(AlertService);
    const mayLeave = async () => !wouldLose() || alertService.askToLeave();
    afterNextRender(() => {
      const modal = host.closest('ion-modal');
      if (modal) askBeforeClosing(modal, 'back', mayLeave);
    });
  }
  const closeWith = async (result?: unknown) => host.closest('ion-modal')?.dismiss(result);
  return { closeWith, dismiss: (result) => void closeWith(result) };
}
