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

picture('login-code', async ({ page, account }) => {
  await trySignIn(page, { account, login: 'careful' });
  await page.locator('app-otp-code-form-modal input').first().click();
  await page.keyboard.type('135');
});

picture('login-hint', async ({ page }) => {
  await page.goto('/login');
  await page.locator('info-circle-icon').click();
  await page.locator('ion-modal.show-modal p').waitFor();
});

picture('login-other-app', async ({ page, account }) => {
  await trySignIn(page, { account, login: 'client' });
  await page.locator('ion-modal.show-modal lib-simple-button').waitFor();
});
