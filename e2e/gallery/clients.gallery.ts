import { openInApp } from '../support/action-queue';
import { picture } from './picture';

picture('clients', async ({ page, signIn }) => {
  await signIn();
  await openInApp(page, '/clients');
  await page.getByTestId('client').first().waitFor();
});
