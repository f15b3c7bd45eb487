import { expect, type Page } from '@playwright/test';

export interface SignInFields {
  account?: string;
  login?: string;
  password?: string;
}

/** Types into the sign-in page and sends it. */
export async function submitSignIn(page: Page, fields: SignInFields = {}): Promise<void> {
  for (const [field, value] of Object.entries({
    account: 'demo',
    login: 'demo',
    password: 'demo',
    ...fields,
  })) {
    await page.getByTestId(field).locator('input').fill(value);
  }
  await page.getByTestId('submit').click();
}

/** Opens the app as a new agent on this phone would, and ends on the ticket list. */
export async function signIn(page: Page, fields?: SignInFields): Promise<void> {
  await page.goto('/');
  await submitSignIn(page, fields);
  await expect(page.getByTestId('issue').first()).toBeVisible();
}
