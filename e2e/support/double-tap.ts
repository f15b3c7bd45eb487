import type { Page } from '@playwright/test';

/** A quick finger, in seconds. */
const [TOUCH, PAUSE] = [0.02, 0.1];

/**
 * Taps a place twice, so quickly that the second tap was meant for what lay there before. As on a slow phone, it is
 * delivered late: when the first one has opened something.
 */
export async function doubleTap(
  page: Page,
  x: number,
  y: number,
  hasOpened: () => Promise<void>,
): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const tapAt = async (timestamp: number) => {
    await Promise.all([
      session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp }),
      session.send('Input.dispatchTouchEvent', {
        type: 'touchEnd',
        touchPoints: [],
        timestamp: timestamp + TOUCH,
      }),
    ]);
  };
  const first = Date.now() / 1000;
  await tapAt(first);
  await hasOpened();
  await tapAt(first + PAUSE);
}
