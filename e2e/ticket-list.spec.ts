import { expect, test } from './support/test';

test('an agent takes a ticket from the list, hands it on, and follows it', async ({ signedInPage: page }) => {
  const ticket = page
    .getByTestId('issue')
    .filter({ has: page.getByRole('button', { name: 'Взять заявку', pressed: false }) })
    .first();
  const number = await ticket.locator('.number').last().innerText();
  const same = page.getByTestId('issue').filter({ hasText: number });
  const take = same.getByRole('button', { name: 'Взять заявку' });
  const follow = same.getByRole('button', { name: 'Следить за заявкой' });

  await take.tap();
  await expect(take).toHaveAttribute('aria-pressed', 'true');
  await expect(same).toContainText('Анна Белова');

  await take.tap();
  const picker = page.locator('page-modal-two-level-association');
  await picker.getByText('Михаил Ковалёв').first().tap();
  await expect(same).toContainText('Михаил Ковалёв');
  await expect(take).toHaveAttribute('aria-pressed', 'false');

  const isFollowed = (await follow.getAttribute('aria-pressed')) === 'true';
  await follow.tap();
  await expect(follow).toHaveAttribute('aria-pressed', String(!isFollowed));
  await page.reload();
  await expect(follow).toHaveAttribute('aria-pressed', String(!isFollowed));
});
