import type { Locator, Page } from '@playwright/test';
import { LANDMARKS } from '../account-server/seed/landmarks';
import type { Agreement } from '../src/app/models/agreement';
import type { Equipment } from '../src/app/models/equipment';
import type { Issue } from '../src/app/models/issue';
import type { MaintenanceEntity } from '../src/app/models/maintenance-entity';
import type { PagedCollection, PagedRecords } from '../src/app/models/paged';
import { openIssueCard } from './support/issue-card';
import { openInApp } from './support/open-in-app';
import { seeTickets } from './support/sign-in';
import { expect, test } from './support/test';

const ticketRow = (page: Page, number: number) =>
  page
    .locator('app-page-issues')
    .getByTestId('issue')
    .filter({ hasText: String(number) });

async function rename(card: Locator, title: string): Promise<void> {
  await card.locator('app-issue-title .edit').tap();
  await card.locator('app-issue-title input').fill(title);
  await card.locator('app-issue-title .submit').tap();
  await expect(card.locator('h1')).toHaveText(title);
}

test('tickets that are renamed on their cards have their new names in the lists below', async ({
  signedInPage: page,
}) => {
  const row = ticketRow(page, LANDMARKS.parent);
  const cards = page.locator('app-issue-card-page');
  const nested = page.locator('app-nested-issues').getByTestId('issue').first().locator('h2');
  await row.locator('h2').tap();
  await cards.getByLabel('Вложенные заявки').tap();
  await nested.tap();
  await rename(cards.last(), 'Повесить вывеску');
  await cards.last().locator('lib-back-button').tap();
  await expect(nested).toHaveText('Повесить вывеску');

  await nested.tap();
  await cards.last().locator('.parent').tap();
  await expect(cards).toHaveCount(1);
  await rename(cards, 'Магазин открыт');
  await cards.locator('lib-back-button').tap();
  await expect(row.locator('h2')).toHaveText('Магазин открыт');
});

test('a card opens with what the list knows, and a slow answer does not undo what is changed meanwhile', async ({
  signedInPage: page,
  server,
}) => {
  await seeTickets(page);
  // The server answers with what it knows before the change.
  await server.answerOutOfOrder(`issues/${LANDMARKS.checkList}`);
  const row = ticketRow(page, LANDMARKS.checkList);
  const title = (await row.locator('h2').textContent())!;
  await row.locator('h2').tap();
  const card = page.locator('app-issue-card-page');
  await expect(card.locator('h1')).toHaveText(title);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await rename(card, 'Новое название');

  const answer = page.waitForResponse((response) =>
    response.url().endsWith(`/issues/${LANDMARKS.checkList}`),
  );
  await server.calm();
  await answer;
  await page.waitForTimeout(300);
  await expect(card.locator('h1')).toHaveText('Новое название');
  await card.locator('lib-back-button').tap();
  await expect(row.locator('h2')).toHaveText('Новое название');
});

test('what is open above a card goes with it', async ({ signedInPage: page }) => {
  const row = ticketRow(page, LANDMARKS.repeated);
  await row.locator('h2').tap();
  const card = page.locator('app-issue-card-page');
  await card.getByTestId('options').tap();
  await expect(page.locator('app-options-popup-content')).toBeVisible();
  await page.goBack();
  await expect(page.locator('app-options-popup-content')).toBeHidden();
  await row.locator('h2').tap();
  await expect(card.locator('h1')).toBeVisible();

  await openInApp(page, '/maintenance_entities/37');
  await page.locator('maintenance-entity-card-page app-category-dot button').tap();
  const category = page.locator('ion-popover').filter({ visible: true });
  await expect(category).toBeVisible();
  await page.goBack();
  await expect(category).toHaveCount(0);
});

test('nothing that a colleague changes while an editor is open is undone', async ({
  signedInPage: page,
  colleague,
}) => {
  const path = `issues/${LANDMARKS.partner}`;
  const ticket = () => colleague.get<Issue>(path);
  const idsOf = (records?: { id: number }[] | null) => (records ?? []).map(({ id }) => id);
  const before = await ticket();
  const card = await openIssueCard(page, LANDMARKS.partner);

  await card.locator('app-issue-card-observers-widget .secondary').tap();
  const observers = page.locator('observers');
  await observers.getByTestId('groups').locator('.reset').tap();
  const observer_ids = [...idsOf(before.observers), before.assignee!.id];
  const observer_group_ids = idsOf(before.observer_groups);
  await colleague.patch(`${path}/observers`, { issue: { observer_ids, observer_group_ids } });
  await observers.getByTestId('select').tap();
  await expect(observers).toHaveCount(0);
  const { observers: people, observer_groups, contact_observers } = await ticket();
  expect([idsOf(people), observer_groups, contact_observers]).toEqual([observer_ids, [], []]);

  await card.getByTestId('add-equipment').tap();
  const machines = page.locator('equipments-hierarchy');
  await machines.locator('.entry[aria-checked=false]').last().tap();
  await colleague.patch(`${path}/clients`, { issue: { agreement_id: -1, contact_id: -1 } });
  await page.getByTestId('select').tap();
  await expect(machines).toBeHidden();
  const { agreement, contact, equipments } = await ticket();
  expect([agreement ?? null, contact ?? null, equipments?.length]).toEqual([null, null, 1]);

  await card.locator('.bullets button').nth(1).tap();
  await card.locator('[data-slide=description-slide] .edit-button').tap();
  const description = page.locator('app-edit-description-modal');
  await description.locator('.jodit-wysiwyg p').first().fill('Стекло заказано.');
  await colleague.patch(`${path}/descriptions`, { description: '<p>Приехать до обеда.</p>' });
  await description.getByTestId('done').tap();
  await page.locator('ion-alert').getByText('Оба').tap();
  await expect(description).toBeHidden();
  const slide = card.locator('app-issue-description-slide');
  await expect(slide).toContainText('Приехать до обеда.');
  await expect(slide).toContainText('Стекло заказано.');
});

test('nor what they change of a machine or a service aim', async ({ signedInPage: page, colleague }) => {
  const { records } = await colleague.get<PagedRecords<Equipment>>('equipments');
  const machine = records.find(({ agreements }) => agreements?.length === 1)!;
  const [own] = machine.agreements!;
  const agreements = await colleague.get<PagedCollection<Agreement>>('agreements');
  const other = agreements.collection.find(({ id }) => id !== own.id)!;
  await openInApp(page, `/equipments/${machine.sequentialId}`);
  await page.getByTestId('agreements').locator('.change').tap();
  const contracts = page.locator('page-modal-association');
  await contracts
    .locator('app-association-row', { hasText: own.name ?? own.title! })
    .first()
    .tap();
  const path = `equipments/${machine.sequentialId}`;
  await colleague.patch(path, { agreement_ids: [own.id, other.id] });
  await contracts.getByText('Выбрать').tap();
  await expect(contracts).toBeHidden();
  expect((await colleague.get<Equipment>(path)).agreements).toMatchObject([{ id: other.id }]);

  await openInApp(page, '/maintenance_entities/1');
  const card = page.locator('maintenance-entity-card-page');
  await card.locator('.bullets button').nth(1).tap();
  await card.locator('app-custom-parameter-item', { hasText: 'Доступ' }).locator('.change').tap();
  const options = page.locator('ion-modal.show-modal').last();
  await options.getByText('Круглосуточно').tap();
  const custom_parameters = { access: ['По пропускам'] };
  await colleague.patch('maintenance_entities/1/parameters', { custom_parameters });
  await options.locator('ion-footer lib-simple-button').tap();
  await expect(options).toBeHidden();
  const aim = await colleague.get<MaintenanceEntity>('maintenance_entities/1');
  const access = aim.parameters!.find(({ code }) => code === 'access')!;
  expect(access.value).toEqual(['По пропускам', 'Круглосуточно']);
});

test('an editor that waits for a silent server can be left, and loses nothing typed', async ({
  signedInPage: page,
  network,
}) => {
  // The app waits 20 s for an answer.
  test.slow();
  await ticketRow(page, LANDMARKS.partner).locator('h2').tap();
  const card = page.locator('app-issue-card-page');
  const edit = card.locator('[data-slide=description-slide] .edit-button');
  await card.locator('.bullets button').nth(1).tap();
  await edit.tap();
  const editor = page.locator('app-edit-description-modal');
  await editor.locator('.jodit-wysiwyg p').first().fill('Стекло заказано.');

  await network.silence();
  const overlay = page.locator('ion-loading');
  await editor.getByTestId('done').tap();
  await expect(overlay).toBeVisible();
  await expect(page.locator('ion-toast')).toBeVisible({ timeout: 40_000 });
  await expect(editor).toContainText('Стекло заказано.');
  await editor.locator('lib-back-button').tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Ок' }).tap();
  await expect(editor).toHaveCount(0);

  await edit.tap();
  await expect(overlay).toBeVisible();
  await card.locator('lib-back-button').tap();
  await expect(card).toHaveCount(0);
  await expect(overlay).toHaveCount(0);
});
