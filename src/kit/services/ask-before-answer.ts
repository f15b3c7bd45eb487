/**
 * Gets the modal's result and returns whether the modal may close. When the agent goes back the result is undefined.
 */
export type CanDismiss<Answer> = (answer?: Answer) => Promise<boolean>;

/**
 * Asks `canDismiss` before a modal closes with a result. The framework's own way has two faults: the agent can't go
 * back while the question is waiting for the server, and a modal that is closing is asked again, so that its result
 * would be saved twice.
 */
export function askBeforeAnswer(modal: HTMLIonModalElement, canDismiss: CanDismiss<unknown>): void {
  const dismiss = modal.dismiss.bind(modal);
  let takeBack = (): void => undefined;
  let isAnswered = false;
  modal.canDismiss = async (answer?: unknown) => {
    if (answer === undefined) return canDismiss();
    if (isAnswered) return false;
    const takenBack = new Promise<boolean>((resolve) => (takeBack = () => resolve(false)));
    return (isAnswered = await Promise.race([canDismiss(answer), takenBack]));
  };
  modal.dismiss = (answer?: unknown, role?: string) => {
    if (answer === undefined) takeBack();
    return dismiss(answer, role);
  };
}
