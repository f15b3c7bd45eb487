import { LANDMARKS } from '../account-server/seed/landmarks';
import type { AttachmentRecord } from '../src/app/models/attachment';
import { doubleTap } from './support/double-tap';
import { openIssueCard } from './support/issue-card';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

test('the files of a ticket are listed without a network too, and go only when the agent says so', async ({
  signedInPage: page,
  network,
  colleague,
}) => {
  await openInApp(page, `/issues/${LANDMARKS.longHistory}/history-events`);
  await page.getByTestId('event').first().waitFor();
  await page.locator('page-history-events').getByTestId('files').tap();
  const files = page.locator('issue-attachments').getByTestId('attachment');
  await expect(files.filter({ hasText: 'касса' })).toHaveCount(14);

  await files.first().getByTestId('delete').tap();
  await page.locator('ion-alert').getByText('Отменить').tap();
  await page.locator('ion-alert').waitFor({ state: 'detached' });
  const name = await files.first().locator('.name').innerText();
  await files.first().getByTestId('delete').tap();
  await page.locator('ion-alert').getByText('Удалить', { exact: true }).tap();
  await expect(files.filter({ hasText: name })).toHaveCount(0);

  const path = `issues/${LANDMARKS.longHistory}/attachments`;
  const [{ sequential_id }] = await colleague.get<AttachmentRecord[]>(path);
  await colleague.delete(`${path}/${sequential_id}`);
  const gone = await files.first().locator('.name').innerText();
  await files.first().getByTestId('delete').tap();
  await page.locator('ion-alert').getByText('Удалить', { exact: true }).tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Ок' }).tap();
  await expect(files.filter({ hasText: gone })).toHaveCount(0);

  await network.off();
  await page.locator('issue-attachments lib-back-button').tap();
  await expect(page.locator('page-history-events').getByText(name)).toHaveCount(0);
  await page.locator('page-history-events').getByTestId('files').tap();
  await expect(files.filter({ hasText: 'касса' }).first()).toBeVisible();
  await files.first().getByTestId('delete').tap();
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(page.locator('ion-alert')).toHaveCount(0);
});

test('the tickets below a ticket open from its card, in the order that the agent chose', async ({
  signedInPage: page,
}) => {
  const card = await openIssueCard(page, LANDMARKS.parent);
  await card.getByLabel('Вложенные заявки').tap();
  const nested = page.locator('app-nested-issues');
  await nested.getByTestId('issue').first().waitFor();
  await nested.locator('app-list-sort lib-header-button').tap();
  await page.locator('ion-modal').getByText('Плановая дата решения', { exact: true }).tap();
  await nested.getByTestId('issue').first().locator('h2').tap();
  await expect(page.locator('app-issue-card-page').last().getByText('Вложена в заявку')).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem('userLocalSettings'))).toContain(
    '"nestedIssuesListsSorting":"deadline_at asc"',
  );
});

test('a double tap on a ticket opens its card, and nothing that the card has in the same place', async ({
  signedInPage: page,
}) => {
  const client = page.locator('app-issue-card-page').getByTestId('client');
  await page.getByTestId('issue').first().tap();
  const { x, y } = (await client.boundingBox())!;
  await page.locator('app-issue-card-page lib-back-button').tap();
  await expect(client).toBeHidden();

  await doubleTap(page, x + 20, y + 20, () => client.waitFor());
  await client.tap();
  await expect(page).toHaveURL(/companies/);
});

test('a card takes taps while it still comes', async ({ signedInPage: page }) => {
  await page.evaluate(() => {
    const { animate } = Element.prototype;
    Element.prototype.animate = function (frames) {
      return animate.call(this, frames, 2000);
    };
  });
  await page.getByTestId('issue').first().tap();
  await page.locator('app-issue-card-page').getByLabel('Меню').tap({ force: true });
  await expect(page.getByTestId('logout')).toBeInViewport();
});

test.describe('in a browser that tells its history', () => {
  test.use({ isOldWebView: false });

  test('the browser’s own way back goes on from the page that the arrow led to', async ({
    signedInPage: page,
  }) => {
    const card = page.locator('app-issue-card-page');
    await page.getByTestId('issue').first().tap();
    await card.getByLabel('История и комментарии').tap();
    const history = page.locator('page-history-events');
    await history.locator('lib-back-button').tap();
    await expect(history).toHaveCount(0);
    await expect(card.locator('h1')).toBeVisible();

    await page.goBack();
    await expect(card).toHaveCount(0);
    await expect(page.getByTestId('issue').first()).toBeInViewport();
    await page.goForward();
    // Two quick ones lead back once.
    const arrow = card.locator('lib-back-button lib-header-button');
    await arrow.evaluate((button: HTMLElement) => [1, 2].forEach(() => button.click()));
    await expect(card).toHaveCount(0);
    await expect(page).toHaveURL(/issues$/);
  });
});
