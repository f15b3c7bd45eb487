import type { Page } from '@playwright/test';
import { keepMessages } from './support/keep-messages';
import { changeDatabase } from './support/phone-database';
import { seeTickets, signIn, submitSignIn, watchForCopy } from './support/sign-in';
import { expect, test } from './support/test';

test('opens in a cellar without a network as the agent left it', async ({ page, network, server }) => {
  const copy = watchForCopy(page);
  await signIn(page);
  const firstTicket = page.getByTestId('issue').first();
  const shown = (await firstTicket.textContent())!;
  await copy.isStored();
  await network.off();
  const asked = (await server.requests()).length;

  await page.reload();
  await expect(firstTicket).toHaveText(shown);
  expect(await server.requests()).toHaveLength(asked);
});

test('loads its code in few scripts', async ({ signedInPage: page }) => {
  await seeTickets(page);
  await page.reload({ waitUntil: 'commit' });
  const loaded = await page.waitForFunction(
    () =>
      document.querySelector('[data-testid="issue"]') &&
      performance.getEntriesByType('resource').map(({ name }) => name.replace(/.*\//, '')),
  );
  // Capacitor ("web") and Ionic ("p") load a few small ones by themselves.
  const others = (await loaded.jsonValue())?.filter((name) =>
    /^(?!(main|start|worker|web|p)-).*\.js$/.test(name),
  );
  expect(others, 'what a start loads besides the imports of warm-up.ts').toEqual([]);
});

test('opens the menu for an agent who taps as soon as there is a button', async ({ signedInPage: page }) => {
  await page.addInitScript(() => {
    const watch = new MutationObserver(() => {
      const button = document.querySelector<HTMLElement>('[data-testid="footer-menu"]');
      if (!button) return;
      watch.disconnect();
      button.click();
    });
    watch.observe(document, { childList: true, subtree: true });
  });
  await page.reload();
  await expect(page.getByTestId('logout')).toBeInViewport();
});

test('says above the footer that the server fails, also while the app is still starting', async ({
  signedInPage: page,
  server,
}) => {
  await server.fail('**', 500);
  await keepMessages(page);
  await page.reload();
  const message = page.getByText('Ошибка соединения с сервером').first();
  await expect(message).toBeVisible();
  await page.getByTestId('footer-menu').click({ trial: true });
  await expect(message).toBeVisible();
});

test.describe('tells when the agent’s data can’t be opened, and offers a way on', () => {
  const startFailed = (page: Page) => page.getByText('Не удалось открыть данные');

  test('a damaged database is set aside for an empty one', async ({ signedInPage: page }) => {
    await seeTickets(page);
    await changeDatabase(page, 'SQLite format 3', 'Nothing that is');
    await page.goto('/');
    await expect(startFailed(page)).toBeVisible();

    await page.getByTestId('try-again').click();
    await page.getByTestId('start-anew').click();
    await page.locator('ion-alert').getByText('Ок', { exact: true }).click();
    await seeTickets(page);
  });

  test('a database that can’t be brought up to date lets its agent sign out', async ({
    signedInPage: page,
  }) => {
    await seeTickets(page);
    // The app takes the change for one that is still to be made, and it can't be made twice.
    await changeDatabase(page, 'AddWarehouses1791276742787', 'AddWarehouses0000000000000');
    await page.goto('/');
    await expect(startFailed(page)).toBeVisible();

    await page.getByTestId('sign-out').click();
    await submitSignIn(page, { login: 'dispatcher' });
    await seeTickets(page);
  });
});
