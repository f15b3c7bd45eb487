import type { MaintenanceEntity, MaintenanceEntityListRecord } from '../src/app/models/maintenance-entity';
import type { PagedRecords } from '../src/app/models/paged';
import { openInApp } from './support/open-in-app';
import { readAll, readUntil } from './support/read-to';
import { expect, test } from './support/test';

/** Has a schedule, a plan, and people who look after it. */
const AIM = 1;

test('a service aim gets a new name, which the list below then shows', async ({
  signedInPage: page,
  server,
  network,
}) => {
  await openInApp(page, '/maintenance_entities');
  const list = page.locator('app-maintenance-entities-page');
  const row = list.getByTestId('maintenance-entity').first();
  // A finger could meet the company's name while the page still moves into its place.
  await row.press('Enter');
  const card = page.locator('maintenance-entity-card-page');
  await card.locator('.edit-button').tap();

  const editor = page.locator('change-string-parameter-modal');
  await editor.locator('input, textarea').fill(' ');
  await editor.locator('lib-simple-button').tap();
  await expect(editor.getByRole('alert')).toBeVisible();
  const errors = { name: ['Такой объект уже есть'] };
  await server.fail('maintenance_entities/*', 422, { errors }, { method: 'PATCH', times: 1 });
  await editor.locator('input, textarea').fill('Новый склад');
  await editor.locator('lib-simple-button').tap();
  await expect(page.getByText('Такой объект уже есть')).toBeVisible();
  await expect(editor.locator('input, textarea')).toHaveValue('Новый склад');

  await network.off();
  await editor.locator('lib-simple-button').tap();
  await expect(page.locator('ion-toast', { hasText: 'без сети' })).toBeVisible();
  await network.on();
  await editor.locator('lib-simple-button').tap();
  await expect(editor).toBeHidden();
  await expect(card.getByRole('heading', { name: 'Новый склад' })).toBeVisible();
  await card.locator('lib-back-button').tap();
  await expect(row.getByRole('heading')).toHaveText('Новый склад');
});

test('an attribute and the company are changed once the server agrees', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const before = await colleague.get<MaintenanceEntity>(`maintenance_entities/${AIM}`);
  await openInApp(page, `/maintenance_entities/${AIM}`);
  const card = page.locator('maintenance-entity-card-page');
  await card.getByTestId('schedule').tap();
  const schedule = page.locator('schedule-card');
  await expect(schedule.getByTestId('shift')).toHaveCount(5);
  await expect(schedule.getByTestId('exception-day').last()).toContainText('Выходной');
  await schedule.locator('lib-back-button').tap();

  await card.getByTestId('company').locator('.change').tap();
  const companies = page.locator('page-modal-association');
  await companies.locator('app-association-row').nth(2).tap();
  await expect(companies).toBeHidden();
  await expect(card.getByTestId('company')).not.toContainText(before.company!.name);

  await card.locator('.bullets button').nth(1).tap();
  await server.fail(
    `maintenance_entities/${AIM}/parameters`,
    422,
    { errors: { base: ['Закрыто'] } },
    { times: 1 },
  );
  const floor = card.locator('app-custom-parameter-item', { hasText: 'Этаж' });
  await floor.locator('.change').tap();
  const editor = page.locator('page-modal-custom-parameter');
  await editor.locator('input, textarea').fill('12');
  await editor.getByTestId('select').tap();
  await expect(page.locator('ion-toast', { hasText: 'Закрыто' })).toBeVisible();
  await expect(editor.locator('input, textarea')).toHaveValue('12');
  await editor.getByTestId('select').tap();
  await expect(editor).toBeHidden();
  await expect(floor).toContainText('12');
  const after = await colleague.get<MaintenanceEntity>(`maintenance_entities/${AIM}`);
  expect(after.company?.id).not.toBe(before.company?.id);
});

test('filters narrow the service aims, stay while a card is open, and wait without a network', async ({
  signedInPage: page,
  colleague,
  network,
}) => {
  const archived = await colleague.get<PagedRecords<MaintenanceEntityListRecord>>(
    'maintenance_entities?mainFilters[active_true]=false',
  );
  await openInApp(page, '/maintenance_entities');
  const list = page.locator('app-maintenance-entities-page');
  const rows = list.getByTestId('maintenance-entity');
  await readUntil(rows, rows.nth(5));
  const filters = page.locator('app-list-filters-modal');
  await list.getByTestId('filters').tap();
  await filters.locator('[data-filter=active_true]').tap();
  await page.getByText('В архиве', { exact: true }).tap();
  await filters.getByTestId('apply').tap();
  await readAll(rows, archived.totalCount);
  await expect(list.getByTestId('filters-set')).toBeVisible();

  // By key: the rows may still move.
  await rows.first().press('Enter');
  const card = page.locator('maintenance-entity-card-page');
  await expect(card.getByTestId('company')).toBeVisible();
  await card.locator('lib-back-button').tap();
  await expect(rows).toHaveCount(archived.totalCount);

  await network.off();
  await list.getByTestId('filters').tap();
  await filters.getByTestId('clear').tap();
  await filters.getByTestId('apply').tap();
  await expect(list.getByTestId('filters-set')).toBeHidden();
  await expect(rows).toHaveCount(archived.totalCount);

  // What was loaded before is there, the card as well as the lists.
  await rows.first().press('Enter');
  await expect(card.getByTestId('company')).toBeVisible();
  await openInApp(page, '/issues');
  await openInApp(page, '/maintenance_entities');
  const again = list.last().getByTestId('maintenance-entity');
  await readUntil(again, again.nth(5));
});

for (const { owner, way, list } of [
  { owner: 'maintenance_entities/1', way: 1, list: 'app-owner-issues-page' },
  { owner: 'equipments/1', way: 0, list: 'app-owner-issues-page' },
]) {
  test(`a new ticket that is created from ${owner} is made for it`, async ({
    signedInPage: page,
    colleague,
  }) => {
    const { name, displayName } = await colleague.get<{ name?: string; displayName?: string }>(owner);
    await openInApp(page, `/${owner}`);
    await page.locator('app-card-frame').getByTestId('link').nth(way).tap();
    await page.locator(list).getByTestId('create-issue').tap();
    await expect(page.locator('app-issue-create-form-modal')).toContainText(name ?? displayName!);
  });
}
