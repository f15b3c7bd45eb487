import { LANDMARKS } from '../account-server/seed/landmarks';
import { CheckList } from './support/check-list';
import { hold } from './support/hold';
import { openIssueCard, swipeTo } from './support/issue-card';
import { openMenu } from './support/menu';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

// In the other builds the names of controls give way to what tests find them by.
test.use({ environment: 'production' });

test('names each window, and gives the focus back to what opened it', async ({ signedInPage: page }) => {
  const card = await openIssueCard(page, LANDMARKS.repeated);
  for (const [opener, name] of [
    ['Действия с заявкой', /^№/],
    ['В работе', 'В работе'],
    ['Изменить: Основная информация', 'Укажите клиента'],
  ] as const) {
    const button = card.getByRole('button', { name: opener }).first();
    await button.focus();
    await page.keyboard.press('Enter');
    const window = page.getByRole('dialog', { name });
    await expect(window).toBeVisible();
    // The window takes the focus, and so the keys, once it has slid in.
    await expect(window).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(window).toBeHidden();
    await expect(button).toBeFocused();
  }
});

test('names menus that have no title in the language of the app', async ({ signedInPage: page }) => {
  await openMenu(page);
  await expect(page.getByRole('navigation', { name: 'Меню' })).toBeVisible();
  await page.keyboard.press('Escape');
  const checkList = new CheckList(page, LANDMARKS.checkList);
  await checkList.open();
  await hold(checkList.point('Убрать товар'));
  await expect(page.getByRole('dialog', { name: 'Действия' })).toBeVisible();
});

test('shows messages where they cover nothing that is needed next', async ({
  signedInPage: page,
  network,
}) => {
  await swipeTo(await openIssueCard(page, LANDMARKS.repeated), 'main-info-slide');
  await network.off();
  const end = async () => {
    const { y, height } = (await page.locator('ion-toast .toast-wrapper').last().boundingBox())!;
    return y + height;
  };
  await page.getByTestId('start-execution-until').tap();
  const footer = (await page.locator('app-issue-card-footer').boundingBox())!;
  await expect.poll(end).toBeLessThan(footer.y);

  await openInApp(page, '/equipments');
  const create = page.getByTestId('create-equipment');
  await create.tap();
  await expect.poll(end).toBeLessThan((await create.boundingBox())!.y);

  // The newest comment stands at the end.
  await openInApp(page, `/issues/${LANDMARKS.repeated}/history-events`);
  await expect.poll(end).toBeLessThan(footer.y / 2);
});
