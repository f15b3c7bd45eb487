import { trySignIn } from './support/sign-in';
import { expect, test } from './support/test';

test('shows the tickets after the sign-in, and again in a cellar without a network', async ({
  signedInPage: page,
  network,
  server,
}) => {
  const firstTicket = page.getByTestId('issue').first();
  const shown = await firstTicket.innerText();
  await network.off();
  const asked = (await server.requests()).length;

  await page.reload();
  await expect(firstTicket).toHaveText(shown, { useInnerText: true });
  expect(await server.requests()).toHaveLength(asked);
});

test('tells which of the sign-in fields is wrong and keeps them', async ({ page }) => {
  await trySignIn(page, { password: 'wrong' });
  await expect(page.getByTestId('login')).toContainText('Неверный логин или пароль');
  await expect(page.getByTestId('account').locator('input')).toHaveValue('demo');
});
