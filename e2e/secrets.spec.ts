import type { ConsoleMessage, Page } from '@playwright/test';
import { EMAIL_CODE } from '../account-server/seed/catalogue/access';
import { keepMessages } from './support/keep-messages';
import { seeTickets, submitSignIn, trySignIn } from './support/sign-in';
import { expect, test } from './support/test';

/** All that the app writes to the console, and every address that it opens or asks. */
function listen(page: Page): Promise<string>[] {
  const heard: Promise<string>[] = [];
  // The console shows objects folded; a report of an error is one.
  const unfolded = async (message: ConsoleMessage) => {
    const values = message
      .args()
      .map((value) => value.evaluate((it) => (it instanceof Error ? it.stack : JSON.stringify(it))));
    return [message.text(), ...(await Promise.all(values).catch(() => []))].join(' ');
  };
  page.on('console', (message) => heard.push(unfolded(message)));
  page.on('pageerror', ({ message, stack }) => heard.push(Promise.resolve(`${message} ${stack}`)));
  page.on('request', (request) => heard.push(Promise.resolve(request.url())));
  page.on('framenavigated', (frame) => heard.push(Promise.resolve(frame.url())));
  return heard;
}

test('a whole session tells no password, code or token to the console or in an address', async ({
  page,
  server,
}) => {
  const heard = listen(page);
  const open = (link: string) =>
    page.evaluate((detail) => window.dispatchEvent(new CustomEvent('device-url-open', { detail })), link);

  await trySignIn(page, { password: 'typed-secret' });
  await expect(page.getByText('Неверный логин или пароль')).toBeVisible();
  await open(`wexlon://auth?token=qr-secret&domain=${new URL(page.url()).host}`);
  await expect(page.getByText('QR-код недействителен')).toBeVisible();
  await page.locator('ion-loading').waitFor({ state: 'detached' });

  // A form that is still opening takes the focus from its fields.
  const isOpen = page.evaluate(
    () => new Promise<void>((resolve) => document.addEventListener('ionModalDidPresent', () => resolve())),
  );
  await submitSignIn(page, { login: 'careful' });
  await isOpen;
  await page.locator('app-otp-code-form-modal input').first().click();
  await page.keyboard.type(EMAIL_CODE, { delay: 50 });
  await seeTickets(page);
  const token = await page.evaluate(() => localStorage.getItem('CapacitorStorage.ACCESS_TOKEN')!);

  await open('https://demo.wexlon.ru/login?token=link-secret&redirect=/issues/1001');
  await keepMessages(page);
  await server.fail('issues', 500, { id_token: 'answered-secret' });
  await page.reload();
  await expect(page.getByText('Ошибка соединения')).toBeVisible();
  await server.calm();
  await server.fail('issues', 401);
  await page.reload();
  await page.locator('ion-alert').getByRole('button', { name: 'Ок' }).click();
  await expect(page.getByTestId('submit')).toBeVisible();

  const told = (await Promise.all(heard)).join('\n');
  expect(told).toContain('Internal Server Error');
  for (const secret of [token, EMAIL_CODE, 'Bearer', '-secret']) expect(told).not.toContain(secret);
});
