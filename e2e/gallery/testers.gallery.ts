import { openMenu } from '../support/menu';
import { picture, test } from './picture';
import { openInApp } from '../support/open-in-app';

// What only those see who try the app.
test.use({ environment: 'staging' });

picture('older-events', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/events');
  await page.getByTestId('event').first().waitFor();
});

picture('older-events-filters', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/events');
  await page.getByTestId('event').first().waitFor();
  await page.getByTestId('filters').tap();
  await page.getByTestId('select').waitFor();
});

picture('developer-tools', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('about-entry').click();
  await page.getByTestId('clear-database').click({ trial: true });
  await page.getByText('Таблица').click();
  await page.getByTestId('stored-ticket').first().waitFor();
});

picture('about-for-testers', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('about-entry').evaluate((target) => {
    const touches = [new Touch({ identifier: 1, target, clientX: 1, clientY: 1 })];
    target.dispatchEvent(new TouchEvent('touchstart', { touches }));
  });
  await page.getByTestId('about-page').click({ trial: true });
});
