import type { Page } from '@playwright/test';
import { chooseFilter, filter } from './support/filters';
import { hold } from './support/hold';
import { seeTickets } from './support/sign-in';
import { expect, test } from './support/test';

const total = (page: Page) => page.locator('issues-header lib-page-title .count-badge').first();
const count = async (page: Page) => Number(await total(page).innerText());
const firstFilters = (page: Page) =>
  page
    .locator('filters-modal app-filter-row')
    .evaluateAll((rows) => rows.slice(0, 3).map((row) => row.dataset['filter']));

async function openFilters(page: Page): Promise<void> {
  await page.getByTestId('options').last().tap();
  await page.getByTestId('filters').tap();
  await filter(page, 'overdue').waitFor();
}

/** Ends when the list has what it is filtered by now. */
async function apply(page: Page, button = 'apply'): Promise<void> {
  const answered = page.waitForResponse((response) => /\/mobile\/issues\?/.test(response.url()));
  await page.locator('filters-modal').getByTestId(button).tap();
  await answered;
  await page.locator('filters-modal').waitFor({ state: 'detached' });
  await page.locator('ion-popover').waitFor({ state: 'detached' });
}

test('an agent narrows the list to their open tickets of a client, and finds it so after a restart', async ({
  signedInPage: page,
}) => {
  await seeTickets(page);
  const all = await count(page);
  await openFilters(page);
  await chooseFilter(page, 'company_id_eq_any', 'Клиника «Доверие»');
  await apply(page);
  await expect(total(page)).not.toHaveText(String(all));
  const ofClient = await count(page);

  await openFilters(page);
  await chooseFilter(page, 'assignee_id_eq_any', 'Анна Белова');
  await filter(page, 'not_completed').locator('button').tap();
  await apply(page);
  await expect(total(page)).not.toHaveText(String(ofClient));
  const own = await count(page);
  expect(own).toBeLessThan(ofClient);

  await page.reload();
  await seeTickets(page);
  await expect(total(page)).toHaveText(String(own));
  await openFilters(page);
  expect(await firstFilters(page)).toEqual(['assignee_id_eq_any', 'company_id_eq_any', 'not_completed']);
  await apply(page, 'reset');
  await expect(total(page)).toHaveText(String(all));
});

test('an agent keeps the filters that they use most above the others, until they take them off', async ({
  signedInPage: page,
}) => {
  await seeTickets(page);
  await openFilters(page);
  const former = await firstFilters(page);
  await (await hold(filter(page, 'author_id_eq_any'))).getByText('Добавить в избранные фильтры').tap();
  await page.locator('filters-modal').getByTestId('back').tap();
  await page.getByTestId('filters').tap();
  await expect.poll(() => firstFilters(page)).toEqual(['author_id_eq_any', ...former.slice(0, 2)]);

  await (await hold(filter(page, 'author_id_eq_any'))).getByText('Убрать из избранных фильтров').tap();
  await page.locator('filters-modal').getByTestId('back').tap();
  await page.getByTestId('filters').tap();
  await expect.poll(() => firstFilters(page)).toEqual(former);
});

test('a ready-made filter is one tap away, and marked when the agent sets the same by hand', async ({
  signedInPage: page,
}) => {
  await seeTickets(page);
  const all = await count(page);
  const chips = page.getByTestId('fast-filter');
  const overdue = chips.filter({ hasText: 'Просроченные' });
  await overdue.tap();
  await expect(total(page)).not.toHaveText(String(all));
  const ofOverdue = await count(page);
  await expect(chips.first()).toHaveText('Просроченные');
  await expect(overdue).toHaveAttribute('aria-pressed', 'true');

  await page.getByTestId('all-issues').tap();
  await expect(total(page)).toHaveText(String(all));
  await expect(overdue).toHaveAttribute('aria-pressed', 'false');

  await openFilters(page);
  await filter(page, 'overdue').locator('button').tap();
  await apply(page);
  await expect(total(page)).toHaveText(String(ofOverdue));
  await expect(overdue).toHaveAttribute('aria-pressed', 'true');
});
