import { gzipSync } from 'node:zlib';
import { EMAIL_CODE, QR_TOKENS, REQUESTER_LOGIN } from '../account-server/seed/catalogue/access';
import { openLink } from './support/links';
import { seeTickets, signIn, signOut, submitSignIn, trySignIn } from './support/sign-in';
import { expect, test } from './support/test';

test.describe('a refused sign-in tells why and loses nothing that was typed', () => {
  const cases = [
    { name: 'a wrong password', fields: { password: 'nope' }, message: 'Неверный логин или пароль' },
    { name: 'an unknown account', fields: { account: 'nobody' }, message: 'Такого аккаунта нет' },
    { name: 'an empty account', fields: { account: '' }, message: 'Проверьте имя аккаунта' },
  ];
  for (const { name, fields, message } of cases) {
    test(name, async ({ page }) => {
      await trySignIn(page, fields);
      await expect(page.getByText(message)).toBeVisible();
      await expect(page.getByTestId('login').locator('input')).toHaveValue('demo');
      await expect(page.getByTestId('password').locator('input')).toHaveValue(fields.password ?? 'demo');
    });
  }

  test('no network, no answer, and nonsense', async ({ page, server, network }) => {
    await server.nonsense('auth', '<html>Not the API', { times: 1 });
    await trySignIn(page);
    await expect(page.getByText('Проверьте имя аккаунта')).toBeVisible();

    await server.cut('auth', 'before');
    await submitSignIn(page);
    await expect(page.getByText('Не удалось связаться с сервером')).toBeVisible();
    await server.calm();

    await network.off();
    await submitSignIn(page);
    await expect(page.getByText('Приложение работает без сети')).toBeVisible();

    await network.on();
    await submitSignIn(page);
    await seeTickets(page);
  });

  test('the app for requesters', async ({ page }) => {
    await trySignIn(page, { login: REQUESTER_LOGIN });
    await expect(page.getByText('Скачать приложение')).toBeVisible();
  });
});

test.describe('a code by e-mail', () => {
  test('arrives late, is asked for again, and lets the agent in', async ({ page }) => {
    await page.clock.install();
    await trySignIn(page, { login: 'careful' });
    const boxes = page.locator('app-otp-code-form-modal input');
    await expect(boxes).toHaveCount(6);

    // The agent looks for the code in another app, which stops this one.
    await page.clock.fastForward(31_000);
    await page.getByTestId('resend').click();
    // The time starts anew, and runs.
    await expect(page.getByText(/00:(30|2\d)/)).toBeVisible();

    await boxes.first().click();
    await page.keyboard.type('000000', { delay: 30 });
    await page.clock.runFor(500);
    await expect(page.getByText('Неверный код')).toBeVisible();
    await expect(boxes.first()).toHaveValue('');

    await boxes.first().evaluate((box, code) => {
      const clipboardData = new DataTransfer();
      clipboardData.setData('text', `Ваш код: ${code.slice(0, 3)} ${code.slice(3)}`);
      box.dispatchEvent(new ClipboardEvent('paste', { clipboardData, cancelable: true }));
    }, EMAIL_CODE);
    await page.clock.runFor(2000);
    await seeTickets(page);
  });
});

test.describe('a QR code', () => {
  test('from an opened link lets the agent in once it is valid', async ({ page, accountServer }) => {
    const domain = new URL(accountServer.address).host;
    const link = (token: string) => `wexlon://auth?token=${token}&domain=${domain}`;
    await page.goto('/');
    await expect(page.getByTestId('submit')).toBeVisible();

    await openLink(page, link(QR_TOKENS.expired));
    await expect(page.getByText('Срок действия QR-кода истёк')).toBeVisible();

    await openLink(page, link(QR_TOKENS.valid));
    await seeTickets(page);
  });

  test('of a server that this phone doesn’t know signs in only when the agent agrees', async ({ page }) => {
    const asked: string[] = [];
    await page.route('https://desk.acme.test/**', async (route) => {
      asked.push(route.request().url());
      await route.fulfill({ status: 410 });
    });
    await page.goto('/');
    await expect(page.getByTestId('submit')).toBeVisible();
    const question = page.getByRole('alertdialog', { name: 'Войти на desk.acme.test?' });
    for (const answer of ['Отмена', 'Войти']) {
      await openLink(page, 'wexlon://auth?token=1&domain=desk.acme.test');
      expect(asked).toEqual([]);
      await question.getByRole('button', { name: answer }).click();
      await expect(question).toBeHidden();
    }
    await expect(page.getByText('Срок действия QR-кода истёк')).toBeVisible();
    expect(asked[0]).toBe('https://desk.acme.test/mobile/qr_auth');
  });

  test('from the scanner is refused when it leads elsewhere', async ({ page }) => {
    const texts = ['https://example.test', 'wexlon://auth?token=1&domain=example.test/path'];
    page.on('dialog', (dialog) => void dialog.accept(texts.shift()));
    await page.goto('/');
    for (const left of [1, 0]) {
      await page.getByTestId('qr').click();
      await expect(page.getByText('Неверный QR-код').first()).toBeVisible();
      expect(texts).toHaveLength(left);
    }
  });
});

test('the app remembers an agent as they typed it, or not at all', async ({ page }) => {
  const field = (name: string) => page.getByTestId(name).locator('input');
  await trySignIn(page, { account: ' Demo' });
  await seeTickets(page);
  await signOut(page);
  await expect(field('account')).toHaveValue(' Demo');
  await expect(field('password')).toHaveValue('');

  await field('password').fill('demo');
  await page.getByTestId('remember').click();
  await field('password').press('Enter');
  await seeTickets(page);
  await page.reload();
  await expect(page.getByTestId('submit')).toBeVisible();
  await expect(field('account')).toHaveValue('');
});

test('the sign-in page loads no more scripts than a slow network can bear', async ({ page }) => {
  const scripts: Promise<Buffer>[] = [];
  page.on('response', (response) => {
    if (response.url().endsWith('.js')) scripts.push(response.body());
  });
  await page.goto('/');
  await expect(page.getByTestId('submit')).toBeVisible();
  await page.waitForLoadState('networkidle');
  const sizes = (await Promise.all(scripts)).map((script) => gzipSync(script).length);
  expect(sizes.reduce((sum, size) => sum + size, 0) / 1000).toBeLessThan(260);
});

test.describe('a first sign-in whose questions fail once', () => {
  test.use({ locale: 'en-US' });

  test('opens tickets at once, and has language and filters soon', async ({ page, server }) => {
    for (const path of ['settings', 'multiple_roles/permissions', 'users/fast_filters']) {
      await server.fail(path, 500, undefined, { times: 1 });
    }
    await signIn(page);
    await page.getByTestId('issue').first().tap();
    const card = page.locator('app-issue-card-page');
    await expect(card.locator('app-card-slide').first()).toBeVisible();
    await card.locator('lib-back-button').tap();
    await expect(page.getByTestId('all-issues')).toHaveText('Все заявки');
    await expect(page.getByTestId('fast-filter').first()).toBeVisible();
  });
});
