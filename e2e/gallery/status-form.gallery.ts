import { LANDMARKS } from '../../account-server/seed/landmarks';
import { TicketStatus } from '../support/ticket-status';
import { picture } from './picture';

const COMPLETED = 0;
const DELAYED = 1;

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
