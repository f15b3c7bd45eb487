import { expect, type Page } from '@playwright/test';
import { openMenu } from './menu';

export interface SignInFields {
  account: string;
  login: string;
  password: string;
}

const DEMO_AGENT: SignInFields = { account: 'demo', login: 'demo', password: 'demo' };

/** Fills in and sends the sign-in page that is open. */
export async function submitSignIn(page: Page, fields: Partial<SignInFields> = {}): Promise<void> {
  for (const [name, value] of Object.entries({ ...DEMO_AGENT, ...fields })) {
    await page.getByTestId(name).locator('input').fill(value);
  }
  await page.getByTestId('submit').click();
}

export async function trySignIn(page: Page, fields?: Partial<SignInFields>): Promise<void> {
  await page.goto('/');
  await submitSignIn(page, fields);
}

/** Ends on the ticket list. */
export async function signIn(page: Page, fields?: Partial<SignInFields>): Promise<void> {
  await trySignIn(page, fields);
  await page.waitForURL('**/issues');
}

/** Waits for the first ticket, which takes a while after a first sign-in. */
export async function seeTickets(page: Page): Promise<void> {
  await page.waitForURL('**/issues');
  await page.getByTestId('issue').first().waitFor();
}

/** Notices when the first list has been stored on the phone, which happens after it is shown. */
export function watchForCopy(page: Page): { isStored: () => Promise<void> } {
  let state: 'none' | 'writing' | 'stored' = 'none';
  page.on('console', (message) => {
    if (state === 'none' && message.text().includes('INTO "issues"')) state = 'writing';
    if (state === 'writing' && message.text() === 'COMMIT') state = 'stored';
  });
  return { isStored: () => expect.poll(() => state).toBe('stored') };
}

/** Ends on the sign-in page. */
export async function signOut(page: Page): Promise<void> {
  await openMenu(page);
  await page.getByTestId('logout').click();
  await page.getByTestId('submit').waitFor();
}
