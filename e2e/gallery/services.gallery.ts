import { expect, type Page } from '@playwright/test';
import { LANDMARKS } from '../../account-server/seed/landmarks';
import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

/** Has lines from the start. */
const TICKET = 1260;
const TICKET_WITH_WRITING_OFFS = 1209;

const open = (page: Page, ticket: number = TICKET) => openInApp(page, `/issues/${ticket}/services`);

picture('services', async ({ page, signIn }) => {
  await signIn();
  await open(page);
  await page.getByTestId('line').first().waitFor();
});

picture('services-none', async ({ page, signIn }) => {
  await signIn();
  await open(page, LANDMARKS.checkList);
  await page.getByTestId('empty').waitFor();
});

picture('services-failed', async ({ page, server, signIn }) => {
  await signIn();
  await server.fail('issues/*/services', 500);
  await open(page);
  await page.getByTestId('load-failed').waitFor();
});

picture('service-form', async ({ page, signIn }) => {
  await signIn();
  await open(page);
  await page.getByTestId('line-menu').first().tap();
  await page.locator('app-actions-popover').getByRole('button').first().tap();
  const form = page.locator('app-service-item-form-modal');
  await expect(form.getByTestId('service')).toContainText(/R-32/);
  await form.getByTestId('discount').locator('input').fill('150');
});

picture('writing-off', async ({ page, signIn }) => {
  await signIn();
  await open(page);
  await page.getByTestId('documents').tap();
  await page.getByTestId('create').tap();
  const form = page.locator('app-create-writing-off-modal');
  await form.getByTestId('add-item').tap();
  await page.locator('app-actions-popover').getByRole('button').first().tap();
  await form.getByTestId('item').first().waitFor();
  await form.getByTestId('submit').tap();
});

picture('writing-offs', async ({ page, signIn }) => {
  await signIn();
  await open(page, TICKET_WITH_WRITING_OFFS);
  await page.getByTestId('documents').tap();
  await page.getByTestId('writing-off').first().waitFor();
});

picture('services-info', async ({ page, signIn }) => {
  await signIn();
  await open(page);
  await page.getByTestId('info').tap();
  await page.locator('ion-modal.modal-sheet .text').waitFor();
  await page.waitForTimeout(600);
});

picture('services-total', async ({ page, signIn }) => {
  await signIn();
  await open(page);
  await page.locator('app-services-total-card').evaluate((card) => card.scrollIntoView({ block: 'center' }));
});
