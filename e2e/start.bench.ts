import type { Page } from '@playwright/test';
import { sideBySide, test } from './support/side-by-side';
import { slowDown } from './support/slow-phone';

/**
 * Milliseconds of the new page alone, until the frame with the first ticket has been drawn. Looks after each frame: the
 * app adds its rows at the beginning of one, and the bare page adds its own before one.
 */
async function firstTicket(page: Page, address: string): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' });
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const look = () => {
          if (document.querySelector('[data-testid="issue"]')) resolve(performance.now());
          else requestAnimationFrame(() => setTimeout(look));
        };
        look();
      }),
  );
}

const sides = { ours: (page: Page) => firstTicket(page, '/issues'), bare: firstTicket };

sideBySide('start again up to the first ticket', sides);

test.describe('on a slow phone', () => {
  test.beforeEach(({ page }) => slowDown(page));

  sideBySide('start again up to the first ticket, on a slow phone', sides);
});
