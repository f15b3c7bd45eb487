import { afterNextRender, ElementRef, inject } from '@angular/core';
import { AlertService } from './alert.service';

export interface OwnModal {
  dismiss(data?: unknown): void;
  /** Ends when the modal has closed, or stays because its caller couldn't use the answer. */
  answer(data: unknown): Promise<unknown>;
}

/**
 * The modal that holds a component. The framework's controller closes whichever modal is on top, so that an
 * impatient second tap would close the form below as well.
 *
 * While it `wouldLose` something, the agent is asked before they go back, by whichever way. What has an answer, or is
 * closed by the app itself as at a sign-out, closes without a question.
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
  const answer = async (data?: unknown) => host.closest('ion-modal')?.dismiss(data);
  return { answer, dismiss: (data) => void answer(data) };
}

/** Not by `canDismiss`: until the agent has answered, the framework would let nothing else close the modal. */
function askBeforeLoss(
  modal: HTMLIonModalElement,
  wouldLose: () => boolean,
  ask: () => Promise<boolean>,
): void {
  const dismiss = modal.dismiss.bind(modal);
  let isAsking = false;
  modal.dismiss = async (answer?: unknown, role?: string) => {
    if (answer === undefined && role !== 'handler' && wouldLose()) {
      if (isAsking) return false;
      isAsking = true;
      const mayLeave = await ask();
      isAsking = false;
      if (!mayLeave) return false;
    }
    return dismiss(answer, role);
  };
}
