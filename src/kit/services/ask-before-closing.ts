/**
 * Gets the modal's result and returns whether the modal may close. When the agent goes back the result is undefined.
 */
export type CanDismiss<Result> = (result?: Result) => Promise<boolean>;

/**
 * Asks `canDismiss` before a modal closes with a result. The framework's own way has two faults: the agent can't go
 * back while the question is waiting for the server, and a modal that is closing is asked again, so that its result
 * would be saved twice.
 */
export function askBeforeClosing(modal: HTMLIonModalElement, canDismiss: CanDismiss<unknown>): void {
  const dismiss = modal.dismiss.bind(modal);
  let takeBack = (): void => undefined;
  let isAccepted = false;
  modal.canDismiss = async (result?: unknown) => {
    if (result === undefined) return canDismiss();
    if (isAccepted) return false;
    const takenBack = new Promise<boolean>((resolve) => (takeBack = () => resolve(false)));
    return (isAccepted = await Promise.race([canDismiss(result), takenBack]));
  };
  modal.dismiss = (result?: unknown, role?: string) => {
    if (result === undefined) takeBack();
    return dismiss(result, role);
  };
}
