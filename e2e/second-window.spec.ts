import { expect, test } from './support/test';

test('says in a second window that the first one holds the data, and opens it once that is closed', async ({
  signedInPage: page,
  context,
}) => {
  const ticket = (await page.getByTestId('issue').first().textContent())!;

  const second = await context.newPage();
  await second.goto('/');
  await expect(second.getByTestId('try-again')).toBeVisible({ timeout: 60_000 });
  await page.close();
  await second.getByTestId('try-again').click();
  await expect(second.getByTestId('issue').first()).toHaveText(ticket);
});
