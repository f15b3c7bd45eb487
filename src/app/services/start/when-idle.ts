const LONGEST_WAIT_MS = 3000;
/** For web views that can't tell when they are idle. */
const USUAL_WAIT_MS = 1000;

/** For work that nobody waits for, and that would hold up what the agent is about to see. */
export function whenIdle(): Promise<void> {
  return new Promise((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT_MS });
    else setTimeout(resolve, USUAL_WAIT_MS);
  });
}
