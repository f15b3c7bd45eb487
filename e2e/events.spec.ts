import { openInApp } from './support/open-in-app';
import { readUntil } from './support/read-to';
import { expect, test } from './support/test';

test('an agent works through the notifications and comes back to the same place', async ({
  signedInPage: page,
  network,
}) => {
  await openInApp(page, '/events-redesign');
  const feed = page.locator('page-events-redesign');
  const events = feed.getByTestId('event');
  await expect(events.first()).toBeVisible();

  const unread = feed.locator('[data-testid=event].unread').first();
  const message = (await unread.getByTestId('open-event').textContent())!;
  await unread.getByTestId('read').tap();
  await expect(events.filter({ hasText: message }).first()).not.toHaveClass(/unread/);

  const mention = events.filter({ hasText: 'Вас упомянули' }).first();
  await readUntil(events, mention);
  await mention.scrollIntoViewIfNeeded();
  const count = await events.count();
  await mention.getByTestId('open-event').tap();
  await expect(page.locator('page-history-events')).toBeVisible();
  await page.goBack();
  await expect(page.locator('app-issue-card-header')).toBeVisible();
  await page.goBack();
  await expect(mention).toBeInViewport();
  // A page may have been on its way.
  expect(await events.count()).toBeGreaterThanOrEqual(count);

  await feed.getByTestId('unread').tap();
  await feed.getByTestId('read-all').tap();
  await expect(feed.getByTestId('empty')).toHaveText('Уведомления не найдены');
  await feed.getByTestId('unread').tap();
  await expect(events.first()).toBeVisible();

  await network.off();
  await events.first().getByTestId('execution').tap();
  await expect(page.locator('ion-toast')).toBeVisible();
  await openInApp(page, '/issues');
  await openInApp(page, '/events-redesign');
  await expect(feed.last().getByTestId('event').first()).toBeVisible();
  await expect(feed.last().getByTestId('stored-copy')).toBeVisible();
});
