import { trySignIn } from '../support/sign-in';
import { picture } from './picture';

picture('login', async ({ page }) => {
  await page.goto('/login');
  await page.getByTestId('submit').waitFor();
});

picture('login-refused', async ({ page, account }) => {
  await trySignIn(page, { account, password: 'wrong' });
  await page.getByTestId('login').locator('error-circle-12-icon, error-circle-16-icon').waitFor();
});
