import { openInApp } from './support/open-in-app';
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

test('an agent comes back from a card to the same place far down the list, which has been loaded anew', async ({
  signedInPage: page,
  server,
}) => {
  await openInApp(page, '/issues;fromMenu=true');
  const tickets = page.locator('app-page-issues').last().getByTestId('issue');
  await expect(tickets).toHaveCount(20);
  await tickets.last().scrollIntoViewIfNeeded();
  await expect(tickets).toHaveCount(40);
  // A tap that is still held would be tried elsewhere in the list.
  await expect(page.locator('.held-taps')).toHaveCount(0);
  await tickets.nth(30).evaluate((ticket) => ticket.scrollIntoView({ block: 'center' }));
  const place = await tickets.nth(30).boundingBox();
  const loads = async () => (await server.requests()).filter(({ path }) => path === 'issues').length;
  const loadsBefore = await loads();

  await tickets.nth(30).locator('.number').last().tap();
  await page.locator('app-issue-card-page lib-back-button').tap();
  await expect.poll(loads).toBeGreaterThan(loadsBefore);
  await expect(page.locator('app-issue-card-page')).toHaveCount(0);
  expect(await tickets.count()).toBe(40);
  expect(await tickets.nth(30).boundingBox()).toEqual(place);
});
