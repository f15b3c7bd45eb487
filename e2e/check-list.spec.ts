/*
 * Drives the check list of one ticket on the phone's page, switches the network off and on or has
 * the server drop, delay or refuse an answer, and then asks the server through a second user what
 * really arrived. The page shows what the agent believes, with `waiting` for checks still on the
 * phone, while `onServer` gives the server's view by item name. The tests share the ticket number,
 * and several count on its points being unchecked at the start. Faults have to be set before the
 * tap or the reconnection that sends the request they are meant for.
 */
import { LANDMARKS } from '../account-server/seed/landmarks';
import { ActionQueue } from './support/action-queue';
import { CheckList } from './support/check-list';
import type { Colleague } from './support/colleague';
import { allKept, marked, reopenWith } from './support/offline-cache';
import { PhoneFiles } from './support/phone-files';
import { expect, test } from './support/test';
import { hold } from './support/hold';
import { TicketStatus } from './support/ticket-status';

const TICKET = LANDMARKS.checkList;
/**
 * Serves as the path of the colleague's requests, as the pattern for faults, and as the URL ending
 * by which a reload of the list is recognised.
 */
const ITEMS = `issues/${TICKET}/check_lists/items`;
/**
 * The wildcards stand for the ticket and the item, so a fault with `times: 1` meets the first
 * check sent, whichever point it belongs to.
 */
const CHECK = 'issues/*/check_lists/items/*';

interface Item {
  id: number;
  name: string;
  checked: boolean;
  completion_result: string | null;
  children: Item[];
  /**
   * Fields that are not listed come out as `unknown`, so a test has to cast them before use, as
   * `idsOf` does below.
   */
  [key: string]: unknown;
}

/** The items on the server by their names. */
async function onServer(colleague: Colleague): Promise<Record<string, Item>> {
  // Each parent comes before its children, at any depth: A with child B, followed by C, gives A,
  // B, C.
  const flat = (items: Item[]): Item[] => items.flatMap((item) => [item, ...flat(item.children)]);
  // Names serve as keys, so of two points with the same name the later one would win. A test that
  // duplicates a point has to delete the copy before it looks the name up here.
  return Object.fromEntries(flat(await colleague.get<Item[]>(ITEMS)).map((item) => [item.name, item]));
}

test('points checked in a cellar, with their values, are on the server once', async ({
  signedInPage: page,
  network,
  server,
  colleague,
}) => {
  const checkList = new CheckList(page, TICKET);
  await checkList.open();
  // The list is loaded by now, so everything up to `network.on()` works on what the phone already
  // has.
  await network.off();
  // A check without values is taken back by a second tap.
  await checkList.box('Предупредить управляющего').tap();
  await checkList.box('Предупредить управляющего').tap();
  await expect(checkList.box('Предупредить управляющего')).not.toBeChecked();
  await checkList.box('Убрать товар').tap();
  await checkList.enter('Измерить температуру', (form) =>
    form.getByTestId('quantity-parameter').locator('input').fill('3.5'),
  );
  await checkList.enter('Сфотографировать испаритель', (form) => checkList.attachPhoto(form, 'IMG_1.png'));
  await checkList.box('Проверить уплотнение').tap();
  // A check can also report a failure. The point still counts as checked, and the server is
  // expected to hold `failed` as its completion result.
  await page.locator('app-completion-result-modal').getByTestId('failure').tap();
  await expect(checkList.point('Проверить уплотнение').getByTestId('failed')).toBeVisible();
  // Goods, temperature, photo and seal make four. The check that was taken back must not leave an
  // entry of its own.
  await expect(checkList.waiting).toHaveCount(4);

  const queue = new ActionQueue(page);
  await queue.open();
  await expect(queue.row('Ждёт отправки')).toHaveCount(4);
  const files = new PhoneFiles(page);
  // While the app writes the file there is none for a moment.
  await expect(async () => {
    // The reload below drops whatever is in memory only, so the last actions must have reached the
    // file first. `toPass` repeats the block when the read throws as well as when the text is not
    // there yet.
    expect(await files.read(await files.documentsPath())).toContain('Сфотографировать испаритель');
  }).toPass();
  // Builds for developers open again on the page where they were left.
  await page.goto('/');
  // The queue's entry leads back to its check list, which now has to be rebuilt from what was
  // stored, the measured 3.5 included.
  await queue.row('Измерить температуру').locator('app-checklist-check-item').tap();
  await checkList.openHeaders();
  await expect(checkList.box('Измерить температуру')).toBeChecked();
  await expect(checkList.point('Измерить температуру')).toContainText('3.5');
  await expect(checkList.waiting).toHaveCount(4);

  // Set while still offline, since the queue may start to send as soon as the network returns and
  // the first PATCH would then escape the fault.
  await server.loseAnswer(CHECK, { method: 'PATCH', times: 1 });
  await network.on();
  await expect(checkList.waiting).toHaveCount(0);
  await expect(checkList.point('Убрать товар').locator('footer')).toBeVisible();
  // Reads the server itself, because the page would look the same if it merely believed its checks
  // had been sent. `toMatchObject` compares the named fields and lets the others be.
  expect(await onServer(colleague)).toMatchObject({
    'Предупредить управляющего': { checked: false },
    'Убрать товар': { checked: true },
    'Измерить температуру': { checked: true, quantity_parameter: { value: '3.5' } },
    'Проверить уплотнение': { checked: true, completion_result: 'failed' },
    'Сфотографировать испаритель': { files_parameter: { value: [{ fileName: 'IMG_1.png' }] } },
  });
  // One answer was lost, so the phone has reason to send that check again. Four checks must still
  // count as four; a repeat applied a second time would make five.
  expect(await server.applied()).toHaveLength(4);
});

test('a point is unchecked online only', async ({ signedInPage: page, network, colleague }) => {
  const checkList = new CheckList(page, TICKET);
  await checkList.open();
  const box = checkList.box('Убрать товар');
  await box.tap();
  // The check must be on the server before the network goes. While it was still waiting, a second
  // tap would simply take it back, as in the test above, and no toast would be due.
  await expect(checkList.point('Убрать товар').locator('footer')).toBeVisible();
  await expect(checkList.waiting).toHaveCount(0);

  await network.off();
  await box.tap();
  await expect(page.locator('ion-toast')).toBeVisible();
  // The refused tap must not change the box, or the phone would show a state that the server does
  // not have.
  await expect(box).toBeChecked();
  await network.on();
  await box.tap();
  await expect(box).not.toBeChecked();
  expect((await onServer(colleague))['Убрать товар'].checked).toBe(false);
});

test('a check that is taken back while the server is at work on it shows what became of it', async ({
  signedInPage: page,
  server,
}) => {
  const checkList = new CheckList(page, TICKET);
  await checkList.open();
  // Holds the first check for three seconds, which leaves time to tap again while the request is
  // under way.
  await server.slow(CHECK, 3000, { method: 'PATCH', times: 1 });
  const box = checkList.box('Убрать товар');
  await box.tap();
  // Without this wait the second tap could come before the request is sent and take back a check
  // that is merely waiting, which is another case.
  await expect(checkList.list.locator('[data-state=in_progress]')).toBeVisible();
  await box.tap();
  await page.locator('.ui-alert-modal').getByText('Удалить', { exact: true }).tap();
  await expect(checkList.waiting).toHaveCount(0);
  // The entry leaves the queue at once, but the outcome can show only after the held answer, hence
  // more time than the three seconds. The server carried the check out, so the box ends up checked
  // although the agent deleted the entry.
  await expect(checkList.point('Убрать товар').locator('footer')).toBeVisible({ timeout: 15_000 });
  await expect(box).toBeChecked();
});

test('a check that the server refused is explained', async ({ signedInPage: page, server, colleague }) => {
  const checkList = new CheckList(page, TICKET);
  await checkList.open();
  // Only one PATCH is refused, so the retry below goes through without the fault being lifted.
  await server.refuse(CHECK, { errors: ['Сначала отключите питание'] }, { method: 'PATCH', times: 1 });
  const box = checkList.box('Убрать товар');
  await box.tap();
  await expect(checkList.list.locator('[data-state=error]')).toBeVisible();
  await box.tap();
  // Picking the alert by the server's own words also proves that the reason reaches the agent.
  const alert = page.locator('.ui-alert-modal', { hasText: 'Сначала отключите питание' });
  await alert.getByText('Повторить', { exact: true }).tap();
  await expect(checkList.waiting).toHaveCount(0);

  // Somebody else was faster: the list shows it, and the own check can go.
  const { id } = (await onServer(colleague))['Предупредить управляющего'];
  // The open page does not know of this check yet, so the agent's tap below meets a point that is
  // already done.
  await colleague.patch(`${ITEMS}/${id}`, { action_type: 'check' });
  await checkList.box('Предупредить управляющего').tap();
  await expect(checkList.point('Предупредить управляющего').locator('footer')).toBeVisible();
  await checkList.box('Предупредить управляющего').tap();
  // The list loads again then, and must not bring the next check before the agent's tap, which would undo it.
  const reloaded = page.waitForResponse((response) => response.url().endsWith(ITEMS));
  // The wait for the list is registered before this tap, since a quick response could otherwise be
  // missed. It matches URLs that end in the list's path, which leaves out requests for a single
  // item, as those end in an id.
  await page.locator('.ui-alert-modal').getByText('Удалить', { exact: true }).tap();
  await reloaded;
  await expect(checkList.waiting).toHaveCount(0);

  // Nor does the agent enter values that would be refused.
  const item_parameters = { quantity: '4' };
  const measured = (await onServer(colleague))['Измерить температуру'];
  // The colleague's value has to be on the server before the agent taps, because the point still
  // looks open on the phone.
  await colleague.patch(`${ITEMS}/${measured.id}`, { action_type: 'check', item_parameters });
  await checkList.box('Измерить температуру').tap();
  await expect(checkList.point('Измерить температуру').locator('footer')).toBeVisible();
  // A count of zero passes at once when the modal has not had time to open. The footer is
  // therefore awaited first, as the sign that the tap has been dealt with.
  await expect(page.locator('app-edit-check-list-item-parameters-modal')).toHaveCount(0);
});

// Makes two tests from one body, so the path from a status to its points is held to the same
// result with and without a network.
for (const place of ['office', 'cellar']) {
  test(`a status leads to the points that it asks for, in the ${place}`, async ({
    signedInPage: page,
    network,
    colleague,
  }) => {
    if (place === 'cellar') {
      await reopenWith(page, { [TICKET]: marked });
      // The ticket's data must be kept on the phone before the network goes, or the cellar would
      // have nothing to show.
      await allKept(page);
      await network.off();
    }
    await new TicketStatus(page, TICKET).header.getByTestId('status-button').tap();
    await page.locator('app-statuses-popover lib-action-item').first().tap();
    await page.locator('ion-alert').getByText('Перейти к выполнению').tap();

    const checkList = new CheckList(page, TICKET);
    // The list is narrowed to the two points that the status asks for, so its counter runs to 2
    // and new points are not offered.
    await expect(checkList.list.getByTestId('counters')).toHaveText('0/2');
    await expect(checkList.list.getByTestId('create')).toHaveCount(0);
    await checkList.openHeaders();
    // With an array, the locator must match exactly as many elements, in the same order. A third
    // point in the list would fail here.
    await expect(checkList.list.locator('app-check-list-point .name')).toContainText([
      '1.1. Предупредить управляющего',
      '2.1.1. Измерить температуру',
    ]);
    await checkList.box('Предупредить управляющего').tap();
    // In the cellar this lets the waiting check go out; in the office the network was on all
    // along.
    await network.on();
    const isChecked = async () => (await onServer(colleague))['Предупредить управляющего'].checked;
    // Sending takes a while after the tap, so the server is asked again until the check is there.
    await expect.poll(isChecked).toBe(true);
    await expect(checkList.waiting).toHaveCount(0);
  });
}

test('a check list is written in the app', async ({ signedInPage: page, server, colleague }) => {
  const checkList = new CheckList(page, TICKET);
  await checkList.open();
  const choose = (entry: string) =>
    page.locator('app-actions-popover').getByText(entry, { exact: true }).tap();
  // Locators are looked up anew at each use, so this one serves both the form for a new point and
  // the later one for changing it.
  const form = page.locator('app-check-list-item-form-modal');
  const submit = () => form.getByTestId('submit').tap();

  await checkList.list.getByTestId('create').tap();
  await choose('Создать');
  await form.getByTestId('name').locator('textarea').fill('Проверить дренаж');
  await form.getByTestId('quantityParameter').locator('lib-toggle').tap();
  await form.getByTestId('required').locator('lib-toggle').tap();
  await form.getByTestId('requiredFromStatuses').tap();
  const statuses = page.locator('app-options-modal');
  await statuses.getByText('Отложена').tap();
  await statuses.getByTestId('select').tap();
  await expect(form.getByTestId('requiredFromStatuses')).toContainText('Отложена');
  // What the server refuses stays in the form, with its reason.
  await server.refuse(ITEMS, { errors: ['Такой пункт уже есть'] }, { method: 'POST', times: 1 });
  await submit();
  await page.locator('ion-alert', { hasText: 'Такой пункт уже есть' }).locator('button').tap();
  // Nothing is filled in again: the same tap succeeds only if the refused form has kept its
  // values. The refusal was good for one POST.
  await submit();
  await expect(checkList.point('5. Проверить дренаж')).toBeVisible();

  // What others change meanwhile is not undone.
  const { id, ...point } = (await onServer(colleague))['Проверить дренаж'];
  // The server gives whole statuses but takes ids, so statuses with ids 3 and 7 become [3, 7].
  const idsOf = (statuses: unknown) => (statuses as { id: number }[]).map((status) => status.id);
  // Sends the name and statuses back as they were, and changes two things the agent does not
  // touch: the visibility for clients and the name of the quantity. Both are looked for at the
  // end.
  await colleague.patch(`issues/${TICKET}/check_lists/item_updates/${id}`, {
    ...{ name: point.name, required: true, visible_for_clients: true },
    statuses_with_from_transition_ids: idsOf(point['required_from_statuses']),
    statuses_with_to_transition_ids: idsOf(point['required_to_statuses']),
    parameters_attributes: [{ param_type: 'quantity', name: 'Литры' }],
  });
  await hold(checkList.point('Проверить дренаж'));
  await choose('Изменить');
  await expect(form.getByTestId('requiredToStatuses')).toContainText('Выполнена, Закрыта');
  await form.getByTestId('name').locator('textarea').fill('Промыть дренаж');
  await submit();
  await expect(checkList.point('5. Промыть дренаж')).toBeVisible();
  // A new point that comes late must not have the agent make it twice.
  await server.slow(ITEMS, 600_000, { method: 'GET', times: 1 });
  await hold(checkList.point('Промыть дренаж'));
  await choose('Дублировать');
  await expect(page.locator('ion-loading')).toBeVisible();
  await server.calm();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  // Read once, without retrying: when the loading sign is gone, the copy must already be there,
  // and there must be just one.
  expect(await checkList.point('Промыть дренаж').count()).toBe(2);
  await hold(checkList.point('6. Промыть дренаж'));
  await choose('Удалить');
  await page.locator('ion-alert').getByText('Ок', { exact: true }).tap();
  // Also makes the name unique again, which the lookup by name at the end depends on.
  await expect(checkList.point('Промыть дренаж')).toHaveCount(1);

  await checkList.list.getByTestId('create').tap();
  await choose('Добавить из шаблона');
  await page.locator('tree-select input').fill('лифт');
  await page
    .locator('tree-select-item', { has: page.locator('path-presenter') })
    .locator('.entry')
    .tap();
  // The template's entry takes number 6, which became free when the copy was deleted.
  await expect(checkList.list.getByText('6. Порядок работ')).toBeVisible();
  // The agent changed the name alone, so the colleague's quantity name and visibility must have
  // survived the saving of the form.
  expect((await onServer(colleague))['Промыть дренаж']).toMatchObject({
    quantity_parameter: { name: 'Литры' },
    required_from_statuses: [{ name: 'Отложена' }],
    visible_for_clients: true,
  });
});
