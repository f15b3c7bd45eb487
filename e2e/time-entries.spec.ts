import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

/** Two hours are logged on it. */
const TICKET = 1254;

test('time that the server refused is corrected in its form, and counts once', async ({
  signedInPage: page,
  server,
  network,
  colleague,
}) => {
  const errors = { logged_at: ['Время в будущем'] };
  await server.refuse('issues/*/time_entries', { errors }, { method: 'POST', times: 1 });
  await openInApp(page, `/issues/${TICKET}`);
  const widget = page.locator('app-issue-card-time-entries-widget');
  await expect(widget).toContainText('2 ч');
  await network.off();
  await widget.locator('lib-icon-button').first().tap();
  const form = page.locator('app-new-time-entry-modal');
  await form.locator('lib-time-input input').last().fill('45');
  await form.getByTestId('time-entry-comment').locator('textarea').fill('Дорога');
  await form.getByTestId('submit-time-entry').tap();
  await expect(widget.locator('[data-state=queued]')).toBeVisible();

  await network.on();
  await expect(widget.locator('[data-state=error]')).toBeVisible();
  await widget.locator('lib-icon-button').last().tap();
  const entries = page.locator('app-time-entries-list-item');
  await entries.locator('[data-state=error]').tap();
  await page.locator('app-actions-popover').getByText('Отправить ещё раз').tap();
  await expect(form.locator('lib-time-input input').last()).toHaveValue('45');
  await expect(form.getByTestId('time-entry-comment').locator('textarea')).toHaveValue('Дорога');
  await form.getByTestId('submit-time-entry').tap();

  await expect(entries.first()).toContainText('Анна Белова');
  await page.locator('app-time-entries-modal lib-back-button').tap();
  await expect(widget).toContainText('2 ч 45 мин');
  expect(await colleague.get<unknown[]>(`issues/${TICKET}/time_entries`)).toHaveLength(2);
});
