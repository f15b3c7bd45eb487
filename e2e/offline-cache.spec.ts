import type { Page } from '@playwright/test';
import type { LoggedRequest } from '../account-server/control/request-log';
import { LANDMARKS } from '../account-server/seed/landmarks';
import type { AccountServerControl } from './support/account-server-control';
import { CheckList } from './support/check-list';
import { openMenu } from './support/menu';
import { marked, reopenWith, savedTickets, shownTickets } from './support/offline-cache';
import { openInApp } from './support/open-in-app';
import { PhoneFiles } from './support/phone-files';
import { readTo } from './support/read-to';
import { trySignIn } from './support/sign-in';
import { expect, test } from './support/test';

const TICKETS = 200;

const isDownload = ({ query }: LoggedRequest) => JSON.stringify(query).includes('offline_preload');
const downloads = async (server: AccountServerControl) =>
  (await server.requests()).filter(isDownload).map(({ path }) => path);

const indicators = (page: Page, state: string) =>
  page.locator(`app-offline-state-indicator:has([data-state=${state}])`);

test('two hundred tickets load while the agent works, across a reload and a lost network', async ({
  signedInPage: page,
  server,
  network,
}) => {
  test.slow();
  await readTo(page.getByTestId('issue'), TICKETS);
  const numbers = (await shownTickets(page)).slice(0, TICKETS);
  const first = Math.min(...numbers);
  await reopenWith(page, Object.fromEntries(numbers.map((number) => [number, marked])));
  await readTo(page.getByTestId('issue'), TICKETS);
  await expect.poll(() => downloads(server)).toContain(`issues/${first}/time_entries`);
  expect(await indicators(page, 'queued').count()).toBeGreaterThan(TICKETS - 10);

  await page.reload();
  await expect.poll(async () => (await savedTickets(page))[first].state, { timeout: 120_000 }).toBe('cached');
  expect((await downloads(server)).filter((path) => path === `issues/${first}`)).toHaveLength(1);

  await network.off();
  await page.waitForTimeout(1500);
  const untilOffline = await downloads(server);
  await page.waitForTimeout(2000);
  expect(await downloads(server)).toEqual(untilOffline);
  await network.on();
  await expect.poll(async () => (await downloads(server)).length).toBeGreaterThan(untilOffline.length + 3);
  const saved = Object.values(await savedTickets(page));
  expect(saved).toHaveLength(TICKETS);
  expect(saved.filter(({ state }) => state === 'error')).toEqual([]);
});

test('what the server refuses or garbles is missing alone, and can be loaded again', async ({
  signedInPage: page,
  server,
}) => {
  const number = LANDMARKS.repeated;
  await server.fail(`issues/${number}/services`, 403);
  await server.nonsense(`issues/${number}/time_entries`, '{}');
  await reopenWith(page, { [number]: marked });
  await page
    .locator('ion-toast', { hasText: String(number) })
    .getByText('Подробнее')
    .click({ timeout: 120_000 });

  const row = (collection: string) => page.getByTestId(collection);
  await expect(row('services')).toContainText('Не удалось загрузить работы и материалы');
  await expect(row('timeEntries')).toContainText('Не удалось загрузить затраченное время');
  await expect(page.locator('app-states-list-row [data-state=cached]')).toHaveCount(6);

  await server.calm();
  for (const collection of ['services', 'timeEntries']) {
    await row(collection).locator('lib-icon-button').click();
    await expect(row(collection).locator('[data-state=cached]')).toBeVisible();
  }
  await page.getByText('Ок', { exact: true }).click();
  await expect(indicators(page, 'cached')).toHaveCount(1);
});

test('a sign-out in the middle leaves the next agent nothing, and the first one goes on later', async ({
  signedInPage: page,
  server,
}) => {
  const number = LANDMARKS.repeated;
  const path = `issues/${number}/history_events`;
  await server.slow(path, 600_000, { times: 1 });
  await reopenWith(page, { [number]: marked });
  await expect.poll(() => downloads(server)).toContain(path);

  await openMenu(page);
  await page.getByTestId('logout').click();
  await expect(page.getByTestId('submit')).toBeVisible();
  const asked = await downloads(server);
  await trySignIn(page, { login: 'dispatcher' });
  await page.getByTestId('issue').first().waitFor();
  // Now the answer may come that the first one waited for.
  await server.calm();
  await page.waitForTimeout(1000);
  expect(await downloads(server)).toEqual(asked);
  expect(await savedTickets(page)).toEqual({});
  await expect(page.locator('app-offline-state-indicator:not(.empty)')).toHaveCount(0);

  await openMenu(page);
  await page.getByTestId('logout').click();
  await expect(page.getByTestId('submit')).toBeVisible();
  await trySignIn(page);
  await expect(indicators(page, 'cached')).toHaveCount(1, { timeout: 120_000 });
  expect((await downloads(server)).filter((asked) => asked === `issues/${number}`)).toHaveLength(1);
});

test('a kept ticket is whole in the cellar, though the app closed and the network went in the middle', async ({
  signedInPage: page,
  server,
  network,
}) => {
  test.slow();
  const [withPoints, withFiles] = [LANDMARKS.checkList, LANDMARKS.longHistory];
  const collection = async (number: number, name: string) =>
    (await savedTickets(page))[number].collections[name]?.state;
  await reopenWith(page, { [withPoints]: marked, [withFiles]: marked });
  await expect
    .poll(() => collection(withPoints, 'checklists'), { intervals: [50], timeout: 120_000 })
    .toBe('cached');
  await page.reload();

  await expect
    .poll(async () => (await downloads(server)).some((path) => /^issues\/1262\/attachments/.test(path)), {
      timeout: 120_000,
    })
    .toBe(true);
  await network.off();
  await page.waitForTimeout(3000);
  await network.on();
  await expect.poll(() => collection(withFiles, 'historyEvents'), { timeout: 120_000 }).toBe('cached');
  await page.reload();
  await page.getByTestId('issue').first().waitFor();
  await network.off();

  const files = await new PhoneFiles(page).list('external');
  expect(files.filter((name) => name.includes('касса'))).toHaveLength(14);
  const checkList = new CheckList(page, withPoints);
  await checkList.open();
  await expect(checkList.point('Предупредить управляющего')).toBeVisible();
  await openInApp(page, `/issues/${withFiles}/history-events`);
  const comment = page.getByTestId('event').filter({ hasText: 'касса 1.png' });
  await expect(comment).toContainText('касса 14.png');
  await openInApp(page, `/issues/${withFiles}/attachments`);
  const listed = page.locator('issue-attachments').getByTestId('attachment');
  await expect(listed.filter({ hasText: 'касса' })).toHaveCount(14);
});
