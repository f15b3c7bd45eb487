import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

picture('events', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/events-redesign');
  await page.getByTestId('event').first().waitFor();
});

picture('events-not-found', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/events-redesign');
  await page.getByTestId('event').first().waitFor();
  await page.getByTestId('unread').click();
  await page.getByTestId('read-all').click();
  await page.getByTestId('empty').waitFor();
});
