import type { Equipment } from '../src/app/models/equipment';
import type { PagedRecords } from '../src/app/models/paged';
import { NewIssueForm } from './support/new-issue-form';
import { openInApp } from './support/open-in-app';
import { readUntil } from './support/read-to';
import { expect, test } from './support/test';

/** Holds others, has a contract, files and a remark. */
const STORE = 1;
const PATH = `equipments/${STORE}`;

test('a scanned code leads to the machine, its place and its open tickets, and counts a new one', async ({
  signedInPage: page,
  colleague,
}) => {
  const store = await colleague.get<Equipment>(PATH);
  await openInApp(page, `/qr-scanner-equipments;equipment=${encodeURIComponent(JSON.stringify(store))}`);
  const found = page.locator('app-qr-scanner-equipments-page').getByTestId('equipment');
  await expect(found).toHaveCount(1);
  await found.getByRole('heading').tap();

  const card = page.locator('app-equipment-card-page');
  await expect(card.getByTestId('place')).toContainText(store.company!.name);
  await expect(card.getByTestId('place')).toContainText(store.maintenanceEntity!.name);
  const linkToTickets = card.getByTestId('link').first();
  const count = Number(await linkToTickets.innerText());
  await linkToTickets.tap();
  const tickets = page.locator('app-owner-issues-page');
  await expect(tickets.getByTestId('issue').first()).toBeVisible();
  const form = await NewIssueForm.open(page);
  await form.chooseWorkType();
  await form.write('title', 'Не морозит');
  await form.fillParameter('Телефон на месте', '+7 900 555-01-23');
  await form.submit();
  await page.locator('app-issue-card-page lib-back-button').tap();
  await tickets.locator('lib-back-button').tap();
  await expect(linkToTickets).toHaveText(String(count + 1));

  await card.getByTestId('link').nth(1).tap();
  const tree = page.locator('app-nested-equipments-page');
  await expect(tree.getByTestId('nested-equipment').first()).toBeVisible();
  const below = tree.locator('.row[style*="--depth: 1"]');
  await tree.locator('.toggle').first().tap();
  await expect(below.first()).toBeVisible();
  await tree.locator('.toggle').first().tap();
  await expect(below).toHaveCount(0);
});

test('a machine moves to a site whose contract does not cover it, once the server agrees', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const { records } = await colleague.get<PagedRecords<Equipment>>('equipments');
  const machine = records.find(({ agreements, isParent }) => agreements?.length && !isParent)!;
  await openInApp(page, `/equipments/${machine.sequentialId}`);
  const card = page.locator('app-equipment-card-page');
  const [place, contracts] = [card.getByTestId('place'), card.getByTestId('agreements')];
  await expect(contracts).toContainText(machine.agreements![0].name!);

  await server.refuse(`equipments/*/inheritance`, { error: 'Объект закрыт' }, { times: 1 });
  await place.locator('.change').tap();
  const tree = page.locator('tree-select');
  const target = tree.locator('.entry').filter({ hasNotText: machine.company!.name }).nth(4);
  const name = (await target.innerText()).trim().split('\n')[0];
  await target.tap();
  await expect(page.locator('ion-toast', { hasText: 'Объект закрыт' })).toBeVisible();
  await expect(place).toContainText(machine.company!.name);

  await target.tap();
  await expect(tree).toBeHidden();
  await expect(place).toContainText(name);
  await expect(contracts).not.toContainText(machine.agreements![0].name!);
  await expect(page.locator('ion-toast', { hasText: 'договоры недоступны' })).toBeVisible();
  const moved = await colleague.get<Equipment>(`equipments/${machine.sequentialId}`);
  expect([moved.company?.name, moved.agreements]).toEqual([name, []]);
});

test('a new machine is refused first, and nothing typed is lost', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const store = await colleague.get<Equipment>(PATH);
  await openInApp(page, '/equipments');
  const list = page.locator('app-equipments-page');
  await list.getByTestId('create-equipment').tap();
  const form = page.locator('page-new-equipment');
  await form.getByTestId('submit-equipment').tap();
  await expect(form.locator('lib-field-error')).toHaveCount(2);

  await form.getByTestId('equipment-class').tap();
  const classes = page.locator('equipment-kind-manufacturer-model-edit-popover');
  await classes.getByTestId('equipment-class').nth(2).tap();
  await expect(classes).toBeHidden();
  await form.getByTestId('place').tap();
  await page.locator('tree-select .entry').first().tap();
  await expect(page.locator('tree-select')).toBeHidden();
  const serial = form.getByTestId('serialNumber').locator('input, textarea');
  await serial.fill(store.serialNumber!);
  await form.getByTestId('submit-equipment').tap();
  await expect(form.locator('lib-field-error')).toHaveText('Серийный номер уже занят');

  await server.fail(
    'equipments',
    422,
    { errors: { inventory_number: ['Номер занят'] } },
    { method: 'POST', times: 1 },
  );
  await serial.fill('SN-NEW-1');
  await form.getByTestId('submit-equipment').tap();
  await expect(form.locator('lib-field-error')).toHaveText('Номер занят');
  await expect(serial).toHaveValue('SN-NEW-1');

  await form.getByTestId('submit-equipment').tap();
  const card = page.locator('app-equipment-card-page');
  await expect(card.getByTestId('serial-number')).toContainText('SN-NEW-1');
});

test('contracts that a colleague has taken away do not come back with an edit that began before', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const { records } = await colleague.get<PagedRecords<Equipment>>('equipments');
  const machine = records.find(({ agreements }) => agreements?.length)!;
  const path = `equipments/${machine.sequentialId}`;
  await openInApp(page, '/equipments');
  const list = page.locator('app-equipments-page');
  const row = list.getByText(machine.displayName, { exact: true }).first();
  await readUntil(list.getByTestId('equipment'), row);

  await colleague.patch(path, { agreement_ids: [] });
  await server.slow(path, 600_000, { method: 'GET' });
  await row.tap();
  await page.getByTestId('agreements').locator('.change').tap();
  await server.calm();
  await page.locator('page-modal-association').getByText('Выбрать').tap();
  await expect(page.locator('page-modal-association')).toBeHidden();
  expect((await colleague.get<Equipment>(path)).agreements).toEqual([]);
});
