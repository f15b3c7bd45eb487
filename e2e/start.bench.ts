import type { Page } from '@playwright/test';
import { AccountServer } from '../account-server/server';
import { signIn } from './support/sign-in';
import { sideBySide } from './support/side-by-side';
import { slowDown } from './support/slow-phone';
import { test } from './support/test';

let bareServer: AccountServer;

test.beforeAll(async () => {
  bareServer = await AccountServer.start({ page: 'dist/bare', environment: 'development' });
});
test.afterAll(() => bareServer.stop());
test.beforeEach(async ({ page }) => {
  const answer = page.waitForResponse(/\/mobile\/issues\?/);
  await signIn(page);
  const { collection } = (await (await answer).json()) as { collection: unknown[] };
  // As a text, which a browser skips over where it isn't used: our own page is to have no work with it.
  const tickets = JSON.stringify(JSON.stringify(collection));
  await page.addInitScript(
    `if (location.origin === '${new URL(bareServer.address).origin}') window.TICKETS = JSON.parse(${tickets})`,
  );
});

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

const sides = {
  ours: (page: Page) => firstTicket(page, '/issues'),
  bare: (page: Page) => firstTicket(page, bareServer.address),
};

sideBySide('start again up to the first ticket, next to a bare page with the same rows', sides);

test.describe('on a slow phone', () => {
  test.beforeEach(({ page }) => slowDown(page));

  sideBySide('start again up to the first ticket, on a slow phone, next to a bare page', sides);
});
