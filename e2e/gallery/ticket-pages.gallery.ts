import { LANDMARKS } from '../../account-server/seed/landmarks';
import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

picture('ticket-files', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.longHistory}/attachments`);
  await page.getByTestId('delete').first().waitFor();
});

picture('ticket-files-none', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.partner}/attachments`);
  await page.getByTestId('empty').waitFor();
});

picture('nested-tickets', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.parent}/nested-issues`);
  await page.locator('app-nested-issues').getByTestId('issue').first().waitFor();
});

picture('nested-tickets-none', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.partner}/nested-issues`);
  await page.locator('app-nested-issues').getByTestId('empty').waitFor();
});

picture('service-aim-files', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/maintenance_entities/1/attachments');
  await page.getByTestId('add').waitFor();
});

picture('files-not-on-phone', async ({ page, signIn, network }) => {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.partner}/attachments`);
  await page.getByTestId('empty').waitFor();
  await network.off();
  await openInApp(page, '/companies/1/attachments');
  await page.locator('company-attachments').getByTestId('load-failed').waitFor();
});

picture('files-failed', async ({ page, signIn, server }) => {
  await signIn();
  await server.fail('companies/1/attachments', 500);
  await openInApp(page, '/companies/1/attachments');
  await page.getByTestId('load-failed').waitFor();
});
