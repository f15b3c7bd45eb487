import type { Page } from '@playwright/test';
import { sideBySide, test } from './support/side-by-side';
import { slowDown } from './support/slow-phone';

/** Milliseconds of the new page alone. Looks at every frame; the usual waiting looks too seldom to measure a start. */
async function firstTicket(page: Page, address: string): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' });
  const time = await page.waitForFunction(
    () => document.querySelector('[data-testid="issue"]') && performance.now(),
    undefined,
    { polling: 'raf' },
  );
  return Number(await time.jsonValue());
}

const sides = { ours: (page: Page) => firstTicket(page, '/issues'), bare: firstTicket };

sideBySide('start again up to the first ticket', sides);

test.describe('on a slow phone', () => {
  test.beforeEach(({ page }) => slowDown(page));

  sideBySide('start again up to the first ticket, on a slow phone', sides);
});
