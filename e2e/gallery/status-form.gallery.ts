import { LANDMARKS } from '../../account-server/seed/landmarks';
import { photo } from '../../account-server/seed/photo';
import { TicketStatus } from '../support/ticket-status';
import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

const NEW = 1260;
const WITH_TIME = 1254;
const COMPLETED = 0;
const DELAYED = 1;
const DECLINED = 2;

picture('status-list', async ({ page, signIn }) => {
  await signIn();
  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.header.getByTestId('status-button').tap();
  await page.locator('app-statuses-popover lib-action-item').first().waitFor();
});

picture('status-form', async ({ page, signIn }) => {
  await signIn();
  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.choose(COMPLETED);
  await page.waitForTimeout(500);
});

picture('status-form-errors', async ({ page, signIn }) => {
  await signIn();
  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.choose(COMPLETED);
  await status.form.getByTestId('submit-status').tap();
  await page.waitForTimeout(500);
});

picture('status-form-delayed', async ({ page, signIn }) => {
  await signIn();
  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.choose(DELAYED);
  await page.waitForTimeout(500);
});

picture('time-entry-form', async ({ page, signIn }) => {
  await signIn();
  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.choose(COMPLETED);
  await status.form.locator('app-status-form-time-entries-widget').tap();
  await page.locator('app-new-time-entry-modal').getByTestId('submit-time-entry').tap();
  await page.waitForTimeout(500);
});

picture('status-queued', async ({ page, signIn, network }) => {
  await signIn();
  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.choose(DECLINED);
  await status.comment.fill('—');
  await network.off();
  await status.submit();
  await status.header.locator('[data-state]').tap();
  await page.locator('app-actions-popover').waitFor();
});

picture('status-form-refused', async ({ page, signIn, server, language }) => {
  const refusal = {
    ru: ['Акт не подписан', 'Фото нечёткое'],
    en: ['The report is not signed', 'The photo is blurred'],
  };
  const errors = { base: refusal[language] };
  await server.refuse('issues/*/statuses', { errors }, { method: 'POST' });
  await signIn();
  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.choose(COMPLETED);
  await status.enterTime('45');
  await status.attach({ name: 'IMG_1.png', mimeType: 'image/png', buffer: photo(1) });
  await status.fillParameter(language === 'ru' ? 'Что сделано' : 'Work done', 'OK');
  await status.submit();
  await status.header.locator('[data-state=error]').tap();
  await page.locator('.ui-alert-modal:not(.overlay-hidden) lib-alert-option-button').last().tap();
  await status.form.getByTestId('status-form-error').waitFor();
  await page.waitForTimeout(500);
});

picture('status-form-assignee', async ({ page, signIn }) => {
  await signIn();
  // Accepting a new ticket can hand it to somebody.
  const status = new TicketStatus(page, NEW);
  await status.show();
  await status.choose(0);
  await status.form.locator('app-status-form-assignee-widget lib-icon-button').first().tap();
  await page.waitForTimeout(500);
});

picture('time-entries', async ({ page, signIn, server, language }) => {
  const comment = { ru: 'Замена фильтра', en: 'New filter' }[language];
  await signIn();
  await openInApp(page, `/issues/${WITH_TIME}`);
  const widget = page.locator('app-issue-card-time-entries-widget');
  await widget.getByText('2').waitFor();
  await server.slow('issues/*/time_entries', 60_000, { method: 'POST' });
  await widget.locator('lib-icon-button').first().tap();
  const entry = page.locator('app-new-time-entry-modal');
  await entry.locator('lib-time-input input').last().fill('45');
  await entry.getByTestId('time-entry-comment').locator('textarea').fill(comment);
  await entry.getByTestId('submit-time-entry').tap();
  await widget.locator('[data-state]').waitFor();
  await widget.locator('lib-icon-button').last().tap();
  await page.locator('app-time-entries-list-item').first().waitFor();
  await page.waitForTimeout(500);
});
