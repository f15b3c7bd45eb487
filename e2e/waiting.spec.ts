import type { Page } from '@playwright/test';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { openInApp } from './support/action-queue';
import { seeTickets } from './support/sign-in';
import { expect, test } from './support/test';

const ticket = `/issues/${LANDMARKS.checkList}`;
/** Every kind of page that an agent comes to from another one. */
const SCREENS = [
  ticket,
  `${ticket}/check-lists`,
  `${ticket}/history-events`,
  `${ticket}/nested-issues`,
  `${ticket}/attachments`,
  '/issues-map',
  '/async-actions',
  '/companies/1/attachments',
  '/companies/1/issues',
];

const waysBack = (page: Page) => page.locator('lib-back-button').filter({ visible: true });

test('a silent server keeps nobody on a screen, and the phone’s tickets are there at once', async ({
  signedInPage: page,
  server,
}) => {
  await seeTickets(page);
  await page.waitForTimeout(2000);
  await server.slow('**', 600_000);

  for (const screen of SCREENS) {
    await openInApp(page, screen);
    // By then the overlay lies over a screen that waits.
    await page.waitForTimeout(800);
    await waysBack(page).last().tap({ timeout: 1500 });
    await expect(page, screen).toHaveURL(/\/issues$/);
    await expect(page.locator('ion-loading')).toHaveCount(0, { timeout: 1500 });
    await page.getByTestId('issue').first().tap({ trial: true });
  }

  await page.reload();
  await page.getByTestId('issue').first().waitFor({ timeout: 6000 });
  await expect(page.getByTestId('stored-copy')).toBeVisible();
  await server.calm();
  await expect(page.getByTestId('stored-copy')).toBeHidden();
});

test('a quick answer shows no overlay on any screen', async ({ signedInPage: page }) => {
  await seeTickets(page);
  await page.evaluate(() => {
    new MutationObserver((changes) => {
      const added = changes.flatMap(({ addedNodes }) => [...addedNodes]);
      if (added.some(({ nodeName }) => nodeName === 'ION-LOADING')) document.title = 'overlay';
    }).observe(document.body, { childList: true, subtree: true });
  });
  for (const screen of SCREENS) {
    await openInApp(page, screen);
    await page.waitForTimeout(1000);
    expect(await page.title(), screen).not.toBe('overlay');
  }
});
