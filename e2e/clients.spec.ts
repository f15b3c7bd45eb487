import { openInApp } from './support/action-queue';
import { expect, test } from './support/test';

test('an agent finds a client by a word and a company’s people, and keeps the lists without a network', async ({
  signedInPage: page,
  network,
}) => {
  await openInApp(page, '/clients');
  const clients = page.locator('app-clients-page');
  const rows = clients.getByTestId('client');
  await expect(rows.first()).toBeVisible();

  await clients.getByTestId('open-search').tap();
  await clients.locator('input').fill('луко');
  await expect(rows).toHaveCount(1);
  await clients.getByTestId('contacts').tap();
  expect(await rows.count()).toBeGreaterThan(1);
  await clients.getByTestId('companies').tap();
  await expect(clients.locator('input')).toHaveValue('луко');
  await clients.locator('lib-back-button').tap();
  await expect(rows.nth(5)).toBeVisible();

  await network.off();
  await openInApp(page, '/issues');
  await openInApp(page, '/clients');
  await expect(clients.last().getByTestId('client').first()).toBeVisible();
});
