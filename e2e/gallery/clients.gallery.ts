import { picture } from './picture';
import { openInApp } from '../support/open-in-app';

picture('clients', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/clients');
  await page.getByTestId('client').first().waitFor();
});

picture('company-card', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/clients');
  await page.locator('app-companies-list-item').first().click();
  await page.locator('app-company-card-page app-card-slide').first().waitFor();
});
