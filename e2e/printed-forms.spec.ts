import type { Locator, Page } from '@playwright/test';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { openIssueCard } from './support/issue-card';
import { keepMessages } from './support/keep-messages';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

const MESSAGES = 'printed_forms/*';

async function openPrintedForms(page: Page): Promise<Locator> {
  const card = await openIssueCard(page, LANDMARKS.repeated);
  await card.locator('app-issue-card-printed-forms-widget lib-action-item').tap();
  const form = page.locator('page-printed-forms').getByText('Акт выполненных работ');
  await form.waitFor();
  return form;
}

async function choose(form: Locator, action: string): Promise<void> {
  const menu = form.page().locator('app-actions-popover');
  await form.tap();
  await menu.getByText(action).tap();
  await menu.waitFor({ state: 'detached' });
}

test('a printed form is downloaded while the agent goes on, and goes along with a comment', async ({
  signedInPage: page,
  server,
}) => {
  const form = await openPrintedForms(page);
  const toast = page.locator('ion-toast');

  await server.slow(MESSAGES, 600_000, { times: 1 });
  await choose(form, 'Скачать');
  await expect(toast).toContainText('Создание файла');
  await form.tap({ force: true });
  await expect(page.locator('app-actions-popover')).toHaveCount(0);
  await server.calm();
  await expect(toast).toContainText('Файл скачан');
  const opened = page.waitForEvent('popup');
  await toast.getByText('Открыть').tap();
  await opened;

  await choose(form, 'Прикрепить к комментарию');
  const history = page.locator('page-history-events');
  await expect(history.locator('app-create-form')).toContainText('Акт выполненных работ');
  await history.getByTestId('send').tap();
  await expect(history.getByTestId('event').first()).toContainText('Акт выполненных работ');
});

test('a form of which nothing is heard ends with a word, and can be tried again', async ({
  signedInPage: page,
  context,
  server,
}) => {
  // First, since the app compares when a page opened and when it was tapped.
  await page.clock.install();
  await keepMessages(page);
  const form = await openPrintedForms(page);
  const toast = page.locator('ion-toast');
  const failed = toast.getByText('Не удалось создать файл');
  const waitInVain = async () => {
    // The wait begins a moment after the tap.
    await expect(async () => {
      await page.clock.runFor(62_000);
      await expect(failed).toBeVisible({ timeout: 1000 });
    }).toPass();
    await failed.tap();
    await expect(failed).toHaveCount(0);
  };

  const isRealTime = ({ pathname }: URL) => pathname === '/faye';
  await context.route(isRealTime, (route) => route.abort());
  await page.routeWebSocket(isRealTime, (socket) => socket.close());
  await choose(form, 'Скачать');
  await waitInVain();

  await context.unrouteAll();
  await server.cut(MESSAGES, 'before');
  await choose(form, 'Скачать');
  await expect(toast.filter({ hasText: 'Создание файла' })).toBeVisible();
  await waitInVain();

  await choose(form, 'Прикрепить к комментарию');
  await expect(toast).toHaveCount(0);
  await waitInVain();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(form).toBeVisible();
});

test('a real-time server of another origin, as on every phone, announces the file and gets no script run', async ({
  page,
  accountServer,
}) => {
  const address = new URL('/faye', accountServer.address);
  address.hostname = address.hostname === 'localhost' ? '127.0.0.1' : 'localhost';
  await page.route('**/mobile/settings', async (route) => {
    const response = await route.fetch();
    const settings = (await response.json()) as object;
    await route.fulfill({ response, json: { ...settings, faye_url: address.href } });
  });
  const asked: string[] = [];
  page.on('request', (request) => {
    if (request.url().startsWith(address.href)) asked.push(request.resourceType());
  });

  await signIn(page);
  await choose(await openPrintedForms(page), 'Скачать');
  await expect(page.locator('ion-toast')).toContainText('Файл скачан');
  expect(asked).toContain('xhr');
  expect(asked).not.toContain('script');
});
