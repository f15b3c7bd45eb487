import { type Page, test as base } from '@playwright/test';
import { AccountServer } from '../../account-server/server';
import { AccountServerControl } from './account-server-control';
import { Colleague } from './colleague';
import { NetworkSwitch } from './network-switch';
import { actAsOldestWebView } from './oldest-web-view';
import { tapPatiently } from './patient-taps';
import { type PhoneFixtures, phoneFixtures } from './phone/phone-fixtures';
import { signIn } from './sign-in';

interface WorkerFixtures {
  /** The kind of build that the app believes to be. */
  environment: string;
  accountServer: AccountServer;
}

interface Fixtures {
  /** Removes what the oldest web views lack from the browser. */
  isOldWebView: boolean;
  /** Disturbs the account server. Each test begins with the account's first state. */
  server: AccountServerControl;
  /** A dispatcher of the same account, who changes things behind the agent's back. */
  colleague: Colleague;
  /** The page of an agent who has just signed in and sees the ticket list. */
  signedInPage: Page;
  /** Takes the network away and gives it back. */
  network: NetworkSwitch;
}

const PAGE = 'dist/demo';

/** A page of the app, with an account server of its own for each worker. */
const browserTest = base.extend<Fixtures, WorkerFixtures>({
  environment: ['development', { option: true, scope: 'worker' }],

  accountServer: [
    async ({ environment }, use) => {
      const server = await AccountServer.start({ page: PAGE, environment });
      await use(server);
      await server.stop();
    },
    { scope: 'worker' },
  ],

  baseURL: async ({ accountServer }, use) => use(accountServer.address),

  server: [
    async ({ accountServer }, use) => {
      const control = new AccountServerControl(accountServer.address);
      await control.reset();
      await use(control);
    },
    { auto: true },
  ],

  isOldWebView: [true, { option: true }],

  page: async ({ page, isOldWebView }, use) => {
    tapPatiently(page);
    if (isOldWebView) await actAsOldestWebView(page);
    await use(page);
  },

  // Waits for `server`, whose reset would otherwise remove the agent's account.
  signedInPage: async ({ page, server: _ }, use) => {
    await signIn(page);
    await use(page);
  },

  network: async ({ context, accountServer, environment }, use) =>
    use(new NetworkSwitch(context, accountServer.address, PAGE, environment)),

  colleague: async ({ accountServer }, use) => use(await Colleague.signIn(accountServer.address)),
});

export const test = browserTest.extend<PhoneFixtures>(phoneFixtures);

export { expect } from '@playwright/test';
