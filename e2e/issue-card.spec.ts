import { expect, test } from './support/test';

test('opens a ticket from the list', async ({ signedInPage: page }) => {
  const row = page.getByTestId('issue').first();
  const title = await row.locator('h2').innerText();
  await row.locator('h2').click();
  await expect(page.locator('app-issue-card-page h1')).toHaveText(title);
  await page.locator('app-issue-card-page lib-back-button').click();
  await expect(row.locator('h2')).toBeVisible();
});
