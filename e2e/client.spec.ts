/*
 * Changes the client and the equipment of one ticket from its card, and compares the page with the
 * ticket as a colleague reads it from the server. The editor holds a choice that reaches the
 * ticket only when the agent confirms it, so the tests look at the editor, the card and the server
 * separately. Faults are set for a single request, which lets the same tap fail first and succeed
 * the second time.
 */
import type { Issue } from '../src/app/models/issue';
import type { Equipment } from '../src/app/models/equipment';
import type { PagedRecords } from '../src/app/models/paged';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { openIssueCard } from './support/issue-card';
import { expect, test } from './support/test';

const NUMBER = LANDMARKS.checkList;
const TICKET = `issues/${NUMBER}`;
const RELATIONS = 'issues/create_forms/relation_fields';

test('another company takes the place of the former, once the server agrees', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const card = await openIssueCard(page, NUMBER);
  // Asks the server at every call, so the value can be compared before the change, after the
  // refusal and after the success.
  const client = async () => (await colleague.get<Issue>(TICKET)).company?.name ?? '';
  const before = await client();
  await card.locator('[data-slide=client-slide] .edit-button').tap();
  const editor = page.locator('page-modal-client');
  await expect(editor.getByTestId('client')).toContainText(before);
  await editor.getByTestId('client').tap();
  const company = page
    .locator('page-modal-two-level-association button.group')
    .filter({ hasNotText: before });
  // The name is read before the tap, while the list of companies is still open.
  const name = (await company.nth(1).innerText()).trim();
  await company.nth(1).tap();
  await expect(editor.getByTestId('client')).toContainText(name);
  // Agreement and equipment belonged to the former company and must not be carried over to the new
  // one.
  await expect(editor.getByTestId('agreement')).toContainText('Без договора');
  await expect(editor.getByTestId('equipment')).toContainText('Без оборудования');

  await server.fail(`${TICKET}/clients`, 422, { errors: ['Заявка закрыта'] }, { times: 1 });
  await editor.getByTestId('select').tap();
  await expect(page.locator('ion-toast')).toContainText('Заявка закрыта');
  await expect(editor.getByTestId('client')).toContainText(name);
  // After a refusal the two sides differ on purpose: the editor keeps the agent's choice, while
  // the ticket still has its former client.
  expect(await client()).toBe(before);

  // The choice is sent again as it stands, and the fault has been used up.
  await editor.getByTestId('select').tap();
  await expect(editor).toBeHidden();
  await expect(card.getByTestId('client')).toContainText(name);
  expect(await client()).toBe(name);
});

test('scanned equipment brings its client along, and clears nothing when the server is silent', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const card = await openIssueCard(page, NUMBER);
  const before = (await colleague.get<Issue>(TICKET)).company?.name ?? '';
  const { records } = await colleague.get<PagedRecords<Equipment>>('equipments');
  // The seed must hold equipment of an active company other than the ticket's. With the same
  // company, a scan that changed nothing would go unnoticed.
  const other = records.find(({ company }) => company?.active && company.name !== before)!;
  // Answers the dialog in which the app asks for the scanned text. The listener stays for both
  // scans, and without one Playwright would dismiss the dialog.
  page.on('dialog', (dialog) => void dialog.accept(`https://example.test/equipments/${other.sequentialId}`));

  const relations = page.waitForResponse(new RegExp(RELATIONS));
  await card.locator('[data-slide=client-slide] .edit-button').tap();
  // The editor asks for relations when it opens, too. That request must be over before the fault
  // is set, or it would use up the failure meant for the scan.
  await relations;
  const editor = page.locator('page-modal-client');
  const [client, equipment] = [editor.getByTestId('client'), editor.getByTestId('equipment')];
  await expect(client).toContainText(before);
  await expect(editor.locator('ion-progress-bar')).toBeHidden();
  // Remembered so that the failed scan can be shown to leave the equipment exactly as it was.
  const chosen = await equipment.textContent();
  await server.fail(RELATIONS, 500, undefined, { times: 1 });
  await editor.getByTestId('scan-tag').tap();
  await expect(page.locator('ion-toast')).toBeVisible();
  await expect(client).toContainText(before);
  await expect(equipment).toHaveText(chosen!);

  await editor.getByTestId('scan-tag').tap();
  await expect(client).toContainText(other.company!.name);
  await expect(equipment).toContainText('Выбрано (1)');
  // Leaving by the back button discards the scanned choice, so the card must still name the former
  // client.
  await editor.getByTestId('back').tap();
  await expect(card.getByTestId('client')).toContainText(before);
});

test('a ticket gets more equipment, and keeps what it has', async ({ signedInPage: page, colleague }) => {
  const ids = async () => JSON.stringify((await colleague.get<Issue>(TICKET)).equipments);
  const before = await ids();
  const card = await openIssueCard(page, NUMBER);
  await card.getByTestId('add-equipment').tap();
  const rows = page.locator('equipments-hierarchy .entry');
  await expect(rows.first()).toBeVisible();
  const free = page.locator('equipments-hierarchy .entry[aria-checked=false]').last();
  // `free` means the last row that is not ticked, and after the tap that is a different row. The
  // name therefore has to be read first.
  const name = (await free.textContent())!.trim();
  await free.tap();
  await page.getByTestId('select').tap();
  await expect(page.locator('equipments-hierarchy')).toBeHidden();
  await expect(card.getByTestId('equipment')).toContainText(name);
  // The lists are compared by the length of their JSON: were the entries plain numbers, [1,2] has
  // 5 characters and [1,2,3] has 7.
  expect((await ids()).length).toBeGreaterThan(before.length);
});
