const LONGEST_WAIT_MS = 3000;
/** For web views that don't tell when they are idle. */
const USUAL_WAIT_MS = 1000;

/** Wait for it before work that nobody needs soon, so that it doesn't delay the screen. */
export function whenIdle(): Promise<void> {
  return new Promise((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve(), { timeout: LONGEST_WAIT_MS });
    else setTimeout(resolve, USUAL_WAIT_MS);
  });
}
