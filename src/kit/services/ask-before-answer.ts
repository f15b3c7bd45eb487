/** Sees the answer and may keep the page open. Going back is an answer too: undefined. */
export type CanDismiss<Answer> = (answer?: Answer) => Promise<boolean>;

/**
 * The framework closes a page once, however long the question about it takes. Whoever goes back while the server is
 * silent about an answer takes that answer back. It also asks about a page that is already sliding away, whose second
 * answer would be saved over the first.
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
