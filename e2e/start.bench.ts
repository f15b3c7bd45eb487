import { AccountServer } from '../account-server/server';
import { signIn } from './support/sign-in';
import { sideBySide } from './support/side-by-side';
import { test } from './support/test';

let bareServer: AccountServer;

test.beforeAll(async () => {
  bareServer = await AccountServer.start({ page: 'dist/bare', environment: 'development' });
});
test.afterAll(() => bareServer.stop());
test.beforeEach(({ page }) => signIn(page));

sideBySide('start again up to the first ticket, next to a bare page with the same rows', {
  ours: async (page) => {
    await page.goto('/issues');
    await page.getByTestId('issue').first().waitFor();
  },
  bare: async (page) => {
    await page.goto(bareServer.address);
    await page.getByTestId('issue').first().waitFor();
  },
});
