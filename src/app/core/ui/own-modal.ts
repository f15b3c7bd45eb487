import { afterNextRender, ElementRef, inject } from '@angular/core';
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
    afterNextRender(() => {
      const modal = host.closest('ion-modal');
      if (modal) askBeforeLoss(modal, wouldLose, () => alertService.askToLeave());
    });
  }
  const closeWith = async (result?: unknown) => host.closest('ion-modal')?.dismiss(result);
  return { closeWith, dismiss: (result) => void closeWith(result) };
}

/** `canDismiss` would not do: until the agent has answered, the framework would let nothing else close the modal. */
function askBeforeLoss(
  modal: HTMLIonModalElement,
  wouldLose: () => boolean,
  ask: () => Promise<boolean>,
): void {
  const dismiss = modal.dismiss.bind(modal);
  let isAsking = false;
  modal.dismiss = async (result?: unknown, role?: string) => {
    if (result === undefined && role !== 'handler' && wouldLose()) {
      if (isAsking) return false;
      isAsking = true;
      const mayLeave = await ask();
      isAsking = false;
      if (!mayLeave) return false;
    }
    return dismiss(result, role);
  };
}
