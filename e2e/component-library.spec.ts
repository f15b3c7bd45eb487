import { expect, test } from './support/test';

test('The component library finds pieces in all sections and keeps the chosen conditions', async ({
  page,
}) => {
  await page.goto('/component-library?language=en');
  const search = page.locator('#search input');
  await search.fill('lib-badge');
  await expect(page.locator('#badges-and-people #example-badges')).toBeVisible();
  await expect(page.locator('#footer #example-counts-of-a-card')).toBeVisible();
  await expect(page.locator('#example-dates')).toBeHidden();

  await search.fill('');
  await page.getByRole('button', { name: 'ru', exact: true }).tap();
  await page.getByRole('button', { name: 'Texts and dates' }).tap();
  await expect(page.locator('#example-dates')).toContainText('Сегодня');
  await page.locator('app-library-section').getByRole('button', { name: 'Long words' }).tap();
  await expect(page.locator('#example-dates')).toContainText('Сегоднясегодня');
  await page.reload();
  await expect(page.locator('#example-dates')).toContainText('Сегоднясегодня');
});
