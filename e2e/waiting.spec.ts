import type { Locator, Page } from '@playwright/test';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { CheckList } from './support/check-list';
import { allKept, marked, reopenWith } from './support/offline-cache';
import { drawFinger, openIssueCard, swipeTo } from './support/issue-card';
import { openInApp } from './support/open-in-app';
import { seeTickets, signIn, watchForCopy } from './support/sign-in';
import { expect as patiently, test } from './support/test';
import { TicketStatus } from './support/ticket-status';

/** Sooner than the app itself gives up a request that nobody answers. */
const SOON = 15_000;
const expect = patiently.configure({ timeout: SOON });
test.use({ actionTimeout: SOON });

const overlay = (page: Page) => page.locator('ion-loading');
const storedCopy = (page: Page) => page.getByTestId('stored-copy');

/** Goes to a screen that waits for the server, and leaves it while the overlay lies over it. */
async function leaveWhileItWaits(way: Locator, screen: string): Promise<void> {
  const page = way.page();
  await way.tap();
  await expect(overlay(page)).toBeVisible();
  await page.locator(screen).locator('lib-back-button').tap();
  await expect(page.locator(screen)).toHaveCount(0);
  await expect(overlay(page)).toHaveCount(0);
}

test('a silent server keeps nobody on a screen', async ({ signedInPage: page, network }) => {
  await seeTickets(page);
  await network.silence();

  // One with a check list: where the phone knows that there is none, nobody waits.
  await page
    .getByTestId('issue')
    .filter({ hasText: String(LANDMARKS.checkList) })
    .locator('h2')
    .tap();
  const card = page.locator('app-issue-card-page');
  // A list waits without an overlay.
  const nested = page.locator('app-nested-issues');
  await card.getByLabel('Вложенные заявки').tap();
  await nested.locator('lib-back-button').tap();
  await expect(nested).toHaveCount(0);
  await leaveWhileItWaits(card.getByLabel('История и комментарии'), 'page-history-events');
  await leaveWhileItWaits(card.getByLabel('Чек-лист'), 'page-check-list');
  await card.locator('lib-back-button').tap();
  await leaveWhileItWaits(page.getByTestId('issues-map'), 'issues-map');
});

test('nor in a form that it doesn’t fill, or with a choice that it doesn’t confirm', async ({
  signedInPage: page,
  network,
}) => {
  const card = await openIssueCard(page, LANDMARKS.partner);
  await swipeTo(card, 'main-info-slide');
  await card.getByTestId('priority').tap();
  const priority = page.locator('app-options-modal app-association-row').first();
  await priority.waitFor();
  await network.silence();
  await leaveWhileItWaits(priority, 'app-options-modal');
  await leaveWhileItWaits(card.getByTestId('transfer'), 'app-transfer-to-partner-modal');
  await card.getByTestId('transfer').tap();
  await expect(page.locator('app-transfer-to-partner-modal')).toBeVisible();
});

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15' });

  test('a swipe from the edge asks before a typed title is lost, and leaves a screen that waits', async ({
    signedInPage: page,
    network,
  }) => {
    // The browser has a swipe of its own.
    await page.addStyleTag({ content: '* { overscroll-behavior-x: none }' });
    const card = await openIssueCard(page, LANDMARKS.checkList);
    const editor = card.locator('app-issue-title');
    await editor.locator('.edit').tap();
    await editor.locator('input').fill('Четыре витрины');
    await drawFinger(page, 8, 340, 400);
    await page.locator('ion-alert').getByRole('button', { name: 'Отмена' }).tap();
    await expect(editor.locator('input')).toHaveValue('Четыре витрины');

    await network.silence();
    await card.getByLabel('Чек-лист').tap();
    await expect(overlay(page)).toBeVisible();
    const title = page.locator('page-check-list lib-page-title');
    // The page goes with the finger, or it would show through the one below.
    await drawFinger(page, 8, 340, 400, async () => {
      await expect.poll(async () => (await title.boundingBox())?.x).toBeGreaterThan(250);
    });
    await expect(page.locator('page-check-list')).toHaveCount(0);
    await expect(overlay(page)).toHaveCount(0);
  });
});

test('a start on a weak signal shows what the phone has, until the server answers', async ({
  page,
  network,
}) => {
  const copy = watchForCopy(page);
  await signIn(page);
  await copy.isStored();
  await network.silence();

  await page.reload();
  await expect(storedCopy(page)).toBeVisible();
  const first = page.getByTestId('issue').first();
  await first.waitFor();
  const place = await first.boundingBox();
  await network.on();
  await expect(storedCopy(page)).toHaveCount(0);
  // A ticket that is about to be tapped stays under the finger.
  expect(await first.boundingBox()).toEqual(place);

  // Nor does anybody have to ask for it after a start without a network.
  await network.off();
  await page.reload();
  await expect(storedCopy(page)).toBeVisible();
  await network.on();
  await expect(storedCopy(page)).toHaveCount(0);
});

test('with a filter on, a silent server leaves all that the phone has, which passes for nothing else', async ({
  page,
  network,
}) => {
  const copy = watchForCopy(page);
  await signIn(page);
  await copy.isStored();
  const mine = page.getByTestId('fast-filter').filter({ hasText: 'Мои' });
  const foreign = page.getByTestId('issue').filter({ hasText: String(LANDMARKS.partner) });
  await mine.tap();
  await expect(foreign).toHaveCount(0);
  await network.silence();

  await page.getByTestId('fast-filter').filter({ hasText: 'Просроченные' }).tap();
  await expect(storedCopy(page)).toContainText('без поиска и фильтров');
  await expect(foreign).toBeVisible();
  await expect(page.getByTestId('all-issues')).toHaveAttribute('aria-pressed', 'true');
  await network.on();
  await expect(storedCopy(page)).toHaveCount(0);
  await expect(foreign).toHaveCount(0);
  await expect(page.getByTestId('all-issues')).toHaveAttribute('aria-pressed', 'false');
});

test('a kept ticket is worked on although the server is silent', async ({ signedInPage: page, network }) => {
  const kept = LANDMARKS.checkList;
  await reopenWith(page, { [kept]: marked, [LANDMARKS.repeated]: marked });
  await allKept(page);
  await network.silence();

  await openInApp(page, `/issues/${kept}/history-events`);
  await page.getByTestId('comment').locator('textarea').fill('Приехал');
  await page.getByTestId('send').tap();
  await expect(page.getByTestId('queued-comment')).toContainText('Приехал');

  const checkList = new CheckList(page, kept);
  await checkList.open();
  await checkList.enter('Измерить температуру', (form) =>
    form.getByTestId('quantity-parameter').locator('input').fill('3.5'),
  );
  await expect(checkList.waiting).toHaveCount(1);

  const status = new TicketStatus(page, LANDMARKS.repeated);
  await status.show();
  await status.choose(0);
  await expect(status.comment).toBeVisible();
});
