import type { Page } from '@playwright/test';
import { EMAIL_CODE, QR_TOKENS } from '../account-server/seed/catalogue/access';
import { openLink } from './support/links';
import { PhoneFiles } from './support/phone-files';
import { seeTickets, signOut, submitSignIn, trySignIn } from './support/sign-in';
import { expect, test } from './support/test';

/** A host that anybody may name in a link, and what the app tells it. */
async function strangeServer(page: Page, answer: { status: number; body?: object }) {
  const heard: string[] = [];
  await page.route('https://strange.test/**', async (route) => {
    const request = route.request();
    heard.push(`${await request.headerValue('authorization')} ${request.postData()}`);
    const headers = { 'access-control-allow-origin': '*', 'access-control-allow-headers': '*' };
    await route.fulfill({ status: answer.status, headers, json: answer.body ?? {} });
  });
  return heard;
}

const LINK = 'wexlon://auth?token=theirs&domain=strange.test';

async function followLink(page: Page): Promise<void> {
  await openLink(page, LINK);
  await page.getByRole('alertdialog').getByRole('button', { name: 'Войти' }).click();
}

test.describe('a link to another server never takes the agent’s token there', () => {
  test('while the password is being checked', async ({ page, server }) => {
    const heard = await strangeServer(page, { status: 410 });
    await server.slow('auth', 600_000, { times: 1 });
    await trySignIn(page);
    await followLink(page);
    await server.calm();
    await seeTickets(page);
    await page.reload();
    await seeTickets(page);
    expect(heard.join()).not.toContain('Bearer');
  });

  test('while the form for the code is open', async ({ page }) => {
    const heard = await strangeServer(page, { status: 410 });
    await trySignIn(page, { login: 'careful' });
    const boxes = page.locator('app-otp-code-form-modal input');
    await expect(boxes).toHaveCount(6);
    await followLink(page);
    await expect(page.getByText('Срок действия QR-кода истёк')).toBeVisible();

    await boxes.first().click();
    await page.keyboard.type(EMAIL_CODE, { delay: 30 });
    await seeTickets(page);
    await page.reload();
    await seeTickets(page);
    expect(heard).toHaveLength(1);
    expect(heard.join()).not.toContain('Bearer');
  });
});

test('the form for a code goes when the agent has come in by a link', async ({ page, accountServer }) => {
  await trySignIn(page, { login: 'careful' });
  await expect(page.locator('app-otp-code-form-modal input')).toHaveCount(6);
  await openLink(
    page,
    `wexlon://auth?token=${QR_TOKENS.valid}&domain=${new URL(accountServer.address).host}`,
  );
  await seeTickets(page);
  await expect(page.locator('app-otp-code-form-modal')).toHaveCount(0);
});

test('an answer that names no user lets nobody in', async ({ page }) => {
  await strangeServer(page, { status: 200, body: { id_token: 'theirs', user: { id: '7/../8' } } });
  await trySignIn(page, { account: 'strange.test' });
  await expect(page.getByText('Проверьте имя аккаунта')).toBeVisible();
});

test('another server that knows the same user finds nothing of the agent’s', async ({
  page,
  accountServer,
}) => {
  // The same account answers, as a server would that somebody set up for this.
  await page.route('https://strange.test/**', async (route) => {
    const url = route.request().url().replace('https://strange.test', accountServer.address);
    await route.fulfill({ response: await route.fetch({ url }) });
  });
  await trySignIn(page);
  await seeTickets(page);
  const stores = async () =>
    (await new PhoneFiles(page).list('data')).filter((name) => name.startsWith('loki__'));
  await signOut(page);
  const [own] = await stores();

  await submitSignIn(page, { account: 'strange.test' });
  await seeTickets(page);
  await signOut(page);
  const [first, second, ...others] = await stores();
  expect([first, others]).toEqual([own, []]);
  expect(second).toContain('strange.test');
});
