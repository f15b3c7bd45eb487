/** Gets the modal's result, for example to send it, and answers whether the modal may close with it. */
export type CanDismiss<Result> = (result: Result) => Promise<boolean>;

/**
 * Asks before the agent goes back, or before a modal closes with a result. Neither holds up the other, nor the app when
 * it closes all windows: the agent can go back while a result is being sent. The framework's own `canDismiss` would let
 * nothing close the modal until it has answered. Not for sheets, which are gone by the time they ask.
 */
export function askBeforeClosing<Result>(
  modal: HTMLIonModalElement,
  way: 'back' | 'with result',
  mayClose: CanDismiss<Result>,
): void {
  const dismiss = modal.dismiss.bind(modal);
  // Also while the modal slides away: a second tap must not send its result again.
  let isClosing = false;
  modal.dismiss = async (result?: unknown, role?: string) => {
    const isAsked = role !== 'handler' && way === (result === undefined ? 'back' : 'with result');
    if (!isAsked) return dismiss(result, role);
    if (isClosing) return false;
    isClosing = true;
    try {
      return (await mayClose(result as Result)) && (await dismiss(result, role));
    } finally {
      isClosing = false;
    }
  };
}
