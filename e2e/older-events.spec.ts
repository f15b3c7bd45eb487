import type { Locator } from '@playwright/test';
import { readUntil } from './support/read-to';
import { expect, test } from './support/test';

/** A touch that stays longer than a tap. */
async function press(item: Locator): Promise<void> {
  // The page may still be moving in.
  await item.tap({ trial: true });
  const { x, y, width, height } = (await item.boundingBox())!;
  const session = await item.page().context().newCDPSession(item.page());
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
  await item.page().locator('page-events').waitFor();
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('the older notifications open by a long press, are filtered, and lead to their tickets', async ({
  signedInPage: page,
}) => {
  await page.getByTestId('issue').first().waitFor();
  await press(page.getByTestId('notifications'));
  const feed = page.locator('page-events');
  const events = feed.getByTestId('event');
  await expect(events.first()).toBeVisible();

  const mention = events.filter({ hasText: 'Вас упомянули' }).first();
  await readUntil(events, mention);
  await mention.scrollIntoViewIfNeeded();
  await mention.getByTestId('open-event').tap();
  await expect(page.locator('page-history-events')).toBeVisible();
  await page.goBack();
  await expect(page.locator('app-issue-card-header')).toBeVisible();
  await page.goBack();
  await expect(mention).toBeInViewport();
  await expect(mention).not.toHaveClass(/unread/);

  await feed.getByTestId('filters').tap();
  const filters = page.locator('events-filters-popover');
  await filters.getByTestId('unread').tap();
  await filters.getByTestId('select').tap();
  await expect(feed.getByTestId('filters')).toHaveText('Непрочитанные');
  await feed.getByTestId('read-all').tap();
  await feed.getByTestId('show-all').tap();
  await expect(events.first()).toBeVisible();
  await expect(feed.getByTestId('filters')).toHaveText('Все уведомления');
});
