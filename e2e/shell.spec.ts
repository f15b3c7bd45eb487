import type { Page } from '@playwright/test';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { doubleTap } from './support/double-tap';
import { openIssueCard, swipeTo } from './support/issue-card';
import { openMenu } from './support/menu';
import { PhoneFiles } from './support/phone-files';
import { leaveQueuedComment } from './support/queued-comment';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

// Builds for developers are never updated, and sign out whatever the server says.
test.use({ environment: 'staging' });

const signInPage = (page: Page) => page.getByTestId('submit');
const tickets = (page: Page) => page.getByTestId('issue').first();

async function signOut(page: Page): Promise<void> {
  await openMenu(page);
  await page.getByTestId('logout').click();
}

const unconfirmed = (page: Page, answer: string) =>
  page
    .getByRole('alertdialog', { name: 'Сервер не подтвердил выход' })
    .getByRole('button', { name: answer })
    .click();

test('signs out when the server agrees, or the agent insists', async ({
  signedInPage: page,
  network,
  server,
}) => {
  await network.off();
  await signOut(page);
  await expect(page.getByText('Приложение работает без сети')).toBeVisible();
  await network.on();

  await server.fail('logout', 500);
  await page.getByTestId('logout').click();
  await unconfirmed(page, 'Отмена');
  await expect(tickets(page)).toBeVisible();

  await server.calm();
  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
  const asked = (await server.requests()).filter(({ path }) => path === 'logout');
  expect(asked).toHaveLength(2);

  await page.reload();
  await expect(signInPage(page)).toBeVisible();

  await signIn(page);
  await leaveQueuedComment(page);
  await server.refuse('logout', {});
  await signOut(page);
  await page.getByTestId('drop-actions').click();
  await unconfirmed(page, 'Выйти');
  await expect(signInPage(page)).toBeVisible();
  await signIn(page);
  await openMenu(page);
  await page.getByTestId('logout').click();
  await expect(page.getByTestId('drop-actions')).toBeVisible();
});

test('opens the menu again after a ticket or the map', async ({ signedInPage: page }) => {
  for (const way of [tickets(page), page.getByTestId('issues-map')]) {
    await way.tap();
    await page.getByLabel('Назад').filter({ visible: true }).tap();
    await openMenu(page);
    await page.keyboard.press('Escape');
    await expect(page.getByTestId('logout')).toBeHidden();
  }
});

test.describe('the back button of a browser that tells its history', () => {
  test.use({ isOldWebView: false });

  test('closes what lies over a page before the page, also below a message', async ({
    signedInPage: page,
    network,
  }) => {
    const card = await openIssueCard(page, LANDMARKS.repeated);
    const window = page.locator('app-options-popup-content');
    await page.getByTestId('options').last().tap();
    await expect(window).toBeVisible();
    // There is no other page to wait for.
    void page.goBack().catch(() => undefined);
    await expect(window).toBeHidden();
    await expect(page).toHaveURL(/issues\/\d+$/);

    await swipeTo(card, 'main-info-slide');
    await network.off();
    await page.getByTestId('start-execution-until').tap();
    await page.getByTestId('options').last().tap();
    await expect(window).toBeVisible();
    await expect(page.locator('ion-toast')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(window).toBeHidden();
  });

  test('is told from the arrow of an open menu, which leaves the page', async ({ signedInPage: page }) => {
    // An iPhone says this of every step that a tap has begun.
    await page.evaluate(`Object.defineProperty(NavigateEvent.prototype, 'userInitiated', { value: true })`);
    const card = page.locator('app-issue-card-page');
    await tickets(page).tap();
    await card.getByTestId('options').tap();
    await page.locator('ion-popover lib-back-button').tap();
    await expect(card).toHaveCount(0);
  });
});

test('opens the menu at a double tap, and signs out nobody whose finger then lies on that entry', async ({
  signedInPage: page,
}) => {
  await openMenu(page);
  const logout = (await page.getByTestId('logout').boundingBox())!;
  await page.keyboard.press('Escape');
  await expect(page.getByTestId('logout')).toBeHidden();
  const button = page.getByTestId('footer-menu');
  const { x, y, width, height } = (await button.boundingBox())!;
  // The footer comes up to where the entry will be.
  const screen = page.viewportSize()!;
  await page.setViewportSize({ ...screen, height: screen.height - Math.round(y - logout.y) });

  await doubleTap(page, x + width / 2, logout.y + height / 2, () => page.getByTestId('logout').waitFor());
  await page.getByTestId('logout').click({ trial: true });
  await expect(signInPage(page)).toHaveCount(0);
});

test('opens the section that was tapped last, also while the menu still closes', async ({
  signedInPage: page,
}) => {
  await openMenu(page);
  for (const section of ['Склады', 'Заявки']) {
    await page.getByTestId('menu').getByText(section, { exact: true }).dispatchEvent('click');
  }
  await expect(page.getByTestId('logout')).toBeHidden();
  await openMenu(page);
  await expect(page).toHaveURL(/issues/);
});

test('drops what waits to be sent only with the sign-out itself', async ({ signedInPage: page, server }) => {
  await leaveQueuedComment(page);
  await signOut(page);
  await page.getByTestId('show-actions').click();
  await expect(page).toHaveURL(/async-actions;fromMenu=true/);
  await page.goBack();

  await server.fail('logout', 500, undefined, { times: 1 });
  for (const isAccepted of [false, true]) {
    await signOut(page);
    await page.getByTestId('drop-actions').click();
    if (!isAccepted) await unconfirmed(page, 'Отмена');
  }
  await expect(signInPage(page)).toBeVisible();

  await signIn(page);
  await signOut(page);
  await expect(signInPage(page)).toBeVisible();
});

test('clears the storage but for the files that wait to be sent', async ({ signedInPage: page }) => {
  const files = new PhoneFiles(page);
  await files.write('cache/Акт.pdf', 'x'.repeat(3 * 1024 ** 2));
  await files.write('cache/Crash Reports', 'x');
  await leaveQueuedComment(page, ['Счёт № 7.pdf']);

  await openMenu(page);
  await page.getByTestId('settings').click();
  await page.getByTestId('open-file-storage').click();
  await expect(page.getByTestId('file-storage-size')).toHaveText('3.00 МБ');
  await page.getByTestId('clear-storage').click();
  await expect(page.getByText('Файлы, которые ждут отправки, не будут удалены.')).toBeVisible();
  await page.getByText('Очистить', { exact: true }).click();
  await expect(page.getByText('Хранилище файлов очищено')).toBeVisible();

  expect(await files.list('cache')).toEqual(['Crash Reports']);
  expect(await files.list('data/attachments')).toEqual(['Счёт № 7.pdf']);
});

test('keeps the settings of the device', async ({ signedInPage: page }) => {
  const watermark = page.getByTestId('photo-watermark');
  await openMenu(page);
  await page.getByTestId('settings').click();
  await watermark.click();
  await expect(watermark).toBeChecked();

  await page.reload();
  await openMenu(page);
  await page.getByTestId('settings').click();
  await expect(watermark).toBeChecked();
});

test('lets the agent put a soft update off, but not a hard one', async ({ signedInPage: page, server }) => {
  const prompt = page.getByTestId('update');
  const answer = (update_type: string) =>
    server.disturb({ path: 'versions', answer: { body: { need_to_update: true, update_type } } });

  await answer('soft');
  await page.reload();
  await expect(prompt).toBeVisible();
  await page.getByTestId('close-update').click();
  await expect(prompt).toBeHidden();
  await expect(tickets(page)).toBeVisible();

  await server.calm();
  await answer('hard');
  for (let start = 1; start <= 2; start++) {
    await page.goto('/');
    await expect(prompt).toBeVisible();
    await expect(page.getByTestId('close-update')).toHaveCount(0);
  }
  await expect(tickets(page)).toHaveCount(0);

  await page.getByTestId('leave-account').click();
  await expect(signInPage(page)).toBeVisible();
  await expect(prompt).toHaveCount(0);

  await server.calm();
  await signIn(page);
  await expect(tickets(page)).toBeVisible();
  await expect(prompt).toHaveCount(0);
});
