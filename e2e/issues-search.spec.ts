import type { Page } from '@playwright/test';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { chooseFilter } from './support/filters';
import { readTo } from './support/read-to';
import { expect, test } from './support/test';

async function search(page: Page, text: string): Promise<void> {
  const field = page.locator('app-issues-search-form-page input');
  await field.fill(text);
  await field.press('Enter');
}

const results = (page: Page) => page.locator('app-issues-search-list').last();
const card = (page: Page) => page.locator('app-issue-card-header');

test('a ticket is found by its number and by a word, and the way back leads to its place', async ({
  signedInPage: page,
}) => {
  await page.getByTestId('search').tap();
  await search(page, '12');
  await expect(page.locator('ion-toast')).toContainText('3');
  await search(page, String(LANDMARKS.longHistory));
  const found = results(page).getByTestId('issue');
  await expect(found).toHaveCount(1);
  await found.tap();
  await expect(card(page)).toContainText(String(LANDMARKS.longHistory));
  await page.goBack();
  await expect(found).toBeVisible();

  await page.goBack();
  await search(page, 'не ');
  await readTo(found, 16);
  // The rows on the way there take their full height only now.
  await found.nth(15).tap({ trial: true });
  await found.nth(15).tap();
  await expect(card(page)).toBeVisible();
  await page.goBack();
  await expect(card(page)).toHaveCount(0);
  await expect(found.nth(15)).toBeInViewport();
});

test('found tickets are narrowed to a client, and a reset can be taken back', async ({
  signedInPage: page,
}) => {
  await page.getByTestId('search').tap();
  await search(page, 'касса');
  const total = results(page).locator('lib-page-title .count-badge');
  const all = await total.innerText();
  await results(page).getByTestId('filters').tap();
  await chooseFilter(page, 'company_id_eq_any', 'Супермаркеты «Лукошко»');
  await page.getByTestId('apply').tap();
  await expect(total).not.toHaveText(all);
  const ofClient = await total.innerText();

  await results(page).getByTestId('filters').tap();
  await page.getByTestId('reset').tap();
  await expect(total).toHaveText(all);
  await expect(results(page).getByTestId('filters-set')).toHaveCount(0);
  await page.locator('ion-toast').getByText('Отменить').tap();
  await expect(total).toHaveText(ofClient);
});

test('an older answer never takes the place of a newer one, and a failed page can be asked for again', async ({
  signedInPage: page,
  server,
}) => {
  await page.getByTestId('search').tap();
  await server.fail('search/issues', 500, undefined, { times: 1 });
  await search(page, 'не ');
  await results(page).getByTestId('load-failed').getByRole('button').tap();
  const found = results(page).getByTestId('issue');
  await expect(found.first()).toBeVisible();
  const newest = (await found.first().locator('.number').last().textContent())!;

  await server.fail('search/issues', 500, undefined, { times: 1 });
  await readTo(found, 20);
  await results(page).getByTestId('load-failed').getByRole('button').tap();
  await readTo(found, 25);

  await server.answerOutOfOrder('search/issues');
  const refreshed = page.waitForRequest(/search\/issues/);
  await results(page)
    .locator('ion-refresher')
    .evaluate((refresher) => refresher.dispatchEvent(new CustomEvent('ionRefresh')));
  const older = await refreshed;
  await results(page).getByTestId('sort').tap();
  await page.getByText('Дата регистрации (обратный порядок)').tap();
  await expect(found.first()).not.toContainText(newest);
  await older.response();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(found.first()).not.toContainText(newest);
});

test('without a network nothing is searched, and found tickets stay', async ({
  signedInPage: page,
  network,
}) => {
  await page.getByTestId('search').tap();
  await search(page, 'не ');
  const found = results(page).getByTestId('issue');
  await expect(found.first()).toBeVisible();
  await network.off();
  await results(page).getByTestId('sort').tap();
  await page.getByText('Дата регистрации (обратный порядок)').tap();
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(found.first()).toBeVisible();

  await page.goBack();
  await search(page, 'касса');
  await expect(page.locator('app-issues-search-form-page')).toBeVisible();
  await expect(page.locator('app-issues-search-list')).toHaveCount(0);
});
