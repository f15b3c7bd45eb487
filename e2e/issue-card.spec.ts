import type Swiper from 'swiper';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { openIssueCard, swipe, swipeTo } from './support/issue-card';
import { allKept } from './support/offline-cache';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

test('an agent reads a kept ticket in the cellar, and changes it back in the office', async ({
  signedInPage: page,
  network,
}) => {
  const row = page.getByTestId('issue').filter({ hasText: String(LANDMARKS.repeated) });
  // A row far down is not drawn yet, and has no inner text then.
  const title = (await row.locator('h2').textContent())!;
  await row.locator('h2').tap();
  const card = page.locator('app-issue-card-page');
  await expect(card.locator('h1')).toHaveText(title);
  await card.getByTestId('options').tap();
  await page.getByText('Сохранить для работы офлайн').tap();
  await allKept(page);
  await card.locator('lib-back-button').tap();

  await network.off();
  await row.locator('h2').tap();
  await expect(card.getByTestId('client')).toContainText('Клиент');
  await swipeTo(card, 'description-slide');
  await expect(card.locator('app-issue-description-slide')).toContainText('под нагрузкой');
  await expect(card.locator('app-offline-state-indicator')).toBeVisible();
  await swipeTo(card, 'main-info-slide');
  await expect(card.getByText('Плановое обслуживание климата')).toBeVisible();
  await swipeTo(card, 'repeated-issue-slide');
  await expect(card.getByText('Заявка удалена')).toBeVisible();
  await card.locator('app-issue-title .edit').tap();
  await card.locator('app-issue-title input').fill(' ');
  await expect(card.locator('app-issue-title')).toContainText('Тема не может быть пустой');
  await card.locator('app-issue-title input').fill('Запуск дизеля');
  await card.locator('app-issue-title .submit').tap();
  await expect(page.locator('ion-toast')).toBeVisible();

  await network.on();
  await card.locator('app-issue-title .submit').tap();
  await expect(card.locator('h1')).toHaveText('Запуск дизеля');
  await card.locator('lib-back-button').tap();
  await expect(row.locator('h2')).toHaveText('Запуск дизеля');
});

test('what the server refuses stays with the agent, who learns why', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const card = await openIssueCard(page, LANDMARKS.checkList);
  const path = `issues/${LANDMARKS.checkList}`;
  const description = async () => (await colleague.get<{ description: string }>(path)).description;
  const before = await description();

  await server.fail(`${path}/descriptions`, 422, { errors: ['Заявка закрыта'] }, { times: 1 });
  await swipeTo(card, 'description-slide');
  await card.locator('[data-slide=description-slide] .edit-button').tap();
  const editor = page.locator('app-edit-description-modal');
  await editor.locator('.jodit-wysiwyg p').first().fill('Четыре витрины.');
  await editor.getByTestId('done').tap();
  await expect(page.locator('ion-toast')).toContainText('Заявка закрыта');
  await expect(editor).toContainText('Четыре витрины.');
  expect(await description()).toBe(before);

  await editor.getByTestId('done').tap();
  await expect(card.locator('app-issue-description-slide')).toContainText('Четыре витрины.');
  const saved = await description();
  expect(saved).toContain('Четыре витрины.');
  expect(saved).toContain(`src="/issues/${LANDMARKS.checkList}/attachments/`);
  await page.locator('ion-toast').getByText('Отменить').tap();
  await expect.poll(description).toBe(before);

  const title = card.locator('app-issue-title');
  await title.locator('.edit').tap();
  await title.locator('input').fill('Четыре витрины');
  await card.getByTestId('back').tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Отмена' }).tap();
  await expect(title.locator('input')).toHaveValue('Четыре витрины');
});

test('a change whose answer gets lost is on the card all the same', async ({
  signedInPage: page,
  server,
}) => {
  const card = await openIssueCard(page, LANDMARKS.checkList);
  await swipeTo(card, 'description-slide');
  await card.locator('[data-slide=description-slide] .edit-button').tap();
  const editor = page.locator('app-edit-description-modal');
  await editor.locator('.jodit-wysiwyg p').first().fill('Четыре витрины.');
  // All of them: the browser itself repeats a request when the connection has served another one before.
  await server.loseAnswer(`issues/${LANDMARKS.checkList}/descriptions`, {});
  await editor.getByTestId('done').tap();
  await expect(card.locator('app-issue-description-slide')).toContainText('Четыре витрины.');
  await expect(editor).toContainText('Четыре витрины.');
});

test('a card opens over another, and each keeps to its own ticket', async ({ signedInPage: page }) => {
  const nested = 1001;
  await openIssueCard(page, nested);
  await page.locator('app-issue-card-header .parent').tap();
  const card = page.locator('app-issue-card-page').last();
  await expect(card.locator('lib-page-title')).toContainText(String(LANDMARKS.parent));
  await expect(card.locator('h1')).toHaveText('Открытие нового магазина');
  await card.locator('lib-back-button').tap();
  await expect(page.locator('app-issue-card-page')).toHaveCount(1);
  await expect(card.locator('lib-page-title')).toContainText(String(nested));
});

test('a finger in a text that selects or scrolls leaves the slide where it is', async ({
  signedInPage: page,
  colleague,
}) => {
  const cells = '<td>Компрессор</td>'.repeat(12);
  const description = `<p>Выделите меня</p><table><tbody><tr>${cells}</tr></tbody></table><p>Текст</p>`;
  await colleague.patch(`issues/${LANDMARKS.repeated}/descriptions`, { description });
  const card = await openIssueCard(page, LANDMARKS.repeated);
  const shown = card.locator('.swiper-slide-active');
  await swipeTo(card, 'description-slide');

  await swipe(card.locator('table'));
  await expect(shown).toHaveAttribute('data-slide', 'description-slide');

  /** The slider hears of a selection a moment later. */
  const canSwipe = () =>
    card
      .locator('.swiper')
      .evaluate((slider) => (slider as unknown as { swiper: Swiper }).swiper.allowTouchMove);
  await card.getByText('Выделите меня').selectText();
  await expect.poll(canSwipe).toBe(false);
  await swipe(card.getByText('Текст', { exact: true }));
  await expect(shown).toHaveAttribute('data-slide', 'description-slide');

  await page.evaluate(() => getSelection()?.removeAllRanges());
  await expect.poll(canSwipe).toBe(true);
  await swipe(card.getByText('Текст', { exact: true }));
  await expect(shown).toHaveAttribute('data-slide', 'main-info-slide');
});

test('the slide that is read stays in view while others come and go', async ({ page }) => {
  await page.goto('/component-library?language=en');
  await page.locator('#search input').fill('app-card-slider');
  const slider = page.locator('app-card-slider');
  const shown = slider.locator('.swiper-slide-active');
  await slider.getByRole('button', { name: 'Comment' }).tap();
  await expect(shown).toHaveAttribute('data-slide', 'Comment');

  const change = page.getByText('Other slides');
  await change.tap();
  await expect(slider.locator('.swiper-slide')).toHaveCount(3);
  await expect(shown).toHaveAttribute('data-slide', 'Comment');
  await expect(slider.getByRole('button', { name: 'Comment' })).toHaveAttribute('aria-current', 'true');
  await expect(shown).toBeInViewport({ ratio: 0.9 });
  await change.tap();
  await expect(shown).toHaveAttribute('data-slide', 'Pump');
});

test('a keyboard goes through the slides, and meets nothing of those that are out of sight', async ({
  signedInPage: page,
}) => {
  const card = await openIssueCard(page, LANDMARKS.repeated);
  const shown = card.locator('.swiper-slide-active');
  await card.getByRole('button', { name: 'О заявке', exact: true }).focus();
  await page.keyboard.press('Enter');
  await expect(shown).toHaveAttribute('data-slide', 'main-info-slide');
  await expect(card.locator('[data-slide]:not([inert])')).toHaveAttribute('aria-label', 'О заявке');
});

test('an agent takes a ticket, moves its deadline and finds the comment counted', async ({
  signedInPage: page,
  colleague,
}) => {
  const path = `issues/${LANDMARKS.partner}`;
  await colleague.patch(`${path}/assignees`, { issue: { assignee_id: -1, group_id: -1 } });
  const before = await colleague.get<{ deadline_at: string }>(path);
  const card = await openIssueCard(page, LANDMARKS.partner);

  await card.locator('app-issue-card-assignee-widget .primary').tap();
  await expect(card.locator('app-issue-card-assignee-widget')).toContainText('Анна Белова');

  await swipeTo(card, 'main-info-slide');
  await card.getByTestId('deadline-at').tap();
  const picker = page.locator('lib-date-time-picker');
  await picker.locator('lib-preset-chips').getByText('Завтра').tap();
  await picker.getByText('Выбрать').tap();
  await expect
    .poll(async () => (await colleague.get<{ deadline_at: string }>(path)).deadline_at)
    .not.toBe(before.deadline_at);

  await card.locator('lib-footer-item.center').tap();
  const history = page.locator('page-history-events');
  await history.locator('textarea').fill('Приеду завтра');
  await history.getByTestId('send').tap();
  await expect(history.getByTestId('event')).toContainText(['Приеду завтра']);
  await history.locator('lib-back-button').tap();
  await expect(card.locator('app-issue-card-footer .history')).toHaveText('1');
});

test('an agent corrects the kind of work and the priority, and may choose again after a refusal', async ({
  signedInPage: page,
  server,
}) => {
  const card = await openIssueCard(page, LANDMARKS.repeated);
  await swipeTo(card, 'main-info-slide');
  const [type, priority] = [card.getByTestId('type'), card.getByTestId('priority')];

  await type.tap();
  const kinds = page.locator('tree-select .entry');
  await kinds.first().tap();
  await kinds.filter({ hasText: 'Ремонт кондиционера' }).tap();
  await expect(kinds).toHaveCount(0);
  await expect(type).not.toContainText('Плановое обслуживание климата');

  const before = await priority.innerText();
  const path = `issues/${LANDMARKS.repeated}/priorities`;
  await server.fail(path, 422, { errors: ['Приоритет задан договором'] }, { times: 1 });
  await priority.tap();
  const priorities = page.locator('app-options-modal app-association-row');
  await priorities.last().tap();
  await expect(page.locator('ion-toast')).toContainText('Приоритет задан договором');
  await expect(priority).toHaveText(before, { useInnerText: true });
  const chosen = await priorities.last().innerText();
  await priorities.last().tap();
  await expect(priorities).toHaveCount(0);
  await expect(priority).toContainText(chosen.trim());
});

test('what was never loaded is not called empty without a network', async ({
  signedInPage: page,
  network,
}) => {
  await network.off();
  await openInApp(page, `/issues/${LANDMARKS.checkList}/check-lists`);
  await expect(page.getByTestId('load-failed')).toBeVisible();
  // Nor does the phone have this ticket.
  await openInApp(page, '/issues/99999/check-lists');
  await expect(page.getByTestId('load-failed')).toBeVisible();
  await openInApp(page, `/issues/${LANDMARKS.longHistory}/history-events`);
  const history = page.locator('page-history-events');
  await expect(history.getByTestId('load-failed')).toContainText('Не сохранено на устройстве');
  await network.on();
  await expect(page.getByTestId('event').first()).toBeVisible();
});
