import { serveMapTiles } from './support/map-tiles';
import { openMenu } from './support/menu';
import { expect, test } from './support/test';

test('leads from a ticket to its place, and to the list of what is there', async ({
  signedInPage: page,
  server,
}) => {
  await serveMapTiles(page);
  await page.getByTestId('issue').first().click();
  await page.waitForURL(/issues\/\d+$/);
  const number = page.url().split('/').at(-1) ?? '';
  await page.getByTestId('show-on-map').click();
  await expect(page.locator('.leaflet-tile-loaded').first()).toBeVisible();
  await page.locator('.issue-marker').click();

  const found = page.locator('app-map-issues-page').getByTestId('issue');
  await expect(found).toHaveCount(1);
  await expect(found).toContainText(number);
  const asked = (await server.requests()).filter(({ method, path }) => method === 'GET' && path === 'issues');
  const text: unknown = expect.any(String);
  expect(asked.at(-1)?.query).toEqual({
    ...{ page: '1', sort_by: 'created_at desc' },
    ...{ bounds: [text], selected_filters: { id: [text] } },
  });

  await found.click();
  await expect(page).toHaveURL(new RegExp(`issues/${number}$`));
});

test('shows where the other agents are, only with a network', async ({ signedInPage: page, network }) => {
  await serveMapTiles(page);
  await openMenu(page);
  await network.off();
  await page.getByTestId('employees-map').click();
  await expect(page.getByText('Приложение работает без сети')).toBeVisible();
  await expect(page.getByTestId('map')).toHaveCount(0);

  await network.on();
  await page.getByTestId('employees-map').click();
  await page.locator('img[src*=marker-green]').click();
  await expect(page.getByText('Вы здесь')).toBeVisible();
});
