import { LANDMARKS } from '../account-server/seed/landmarks';
import type { Colleague } from './support/colleague';
import { expect, test } from './support/test';
import { TicketParameters } from './support/ticket-parameters';

const TICKET = LANDMARKS.checkList;

async function valuesOnServer(colleague: Colleague): Promise<Record<string, unknown>> {
  const { parameters } = await colleague.get<{ parameters: { code: string; value: unknown }[] }>(
    `issues/${TICKET}`,
  );
  return Object.fromEntries(parameters.map(({ code, value }) => [code, value]));
}

test('parameters of a ticket are edited in the cellar and arrive once the agent is out', async ({
  signedInPage: page,
  network,
  colleague,
}) => {
  const parameters = new TicketParameters(page);
  await parameters.open(TICKET);
  // What was seen of a directory can be chosen from later.
  await (await parameters.edit('Запчасть')).getByText('Фильтры').tap();
  await page.locator('tree-select-item .children').getByText('Угольный фильтр').waitFor();
  await page.getByTestId('back').last().tap();

  await network.off();
  const phone = await parameters.edit('Телефон на месте');
  await phone.locator('input').fill('+7 900 555-01-23, вахта');
  await phone.getByTestId('select').tap();
  await parameters.choose('Оплата', 'Картой');
  await parameters.choose('На гарантии', 'Да');
  const directory = await parameters.edit('Запчасть');
  await directory.locator('input').fill('угольный');
  await directory.getByText('Угольный фильтр').tap();
  await expect(parameters.row('Запчасть')).toContainText('Угольный фильтр');
  await expect(page.locator('app-custom-parameter-item [data-state=queued]')).toHaveCount(4);
  await parameters.cancel('На гарантии');
  await expect(parameters.row('На гарантии')).not.toContainText('Да');

  await network.on();
  await expect(page.locator('app-custom-parameter-item [data-state]')).toHaveCount(0);
  await expect(parameters.row('Запчасть')).toContainText('Угольный фильтр');
  expect(await valuesOnServer(colleague)).toMatchObject({
    site_phone: '+7 900 555-01-23, вахта',
    payment: 'Картой',
    spare_part: 'spare_parts_4',
    warranty: null,
  });
});

const EDIT = 'issues/*/custom_parameters';

test('a refused edit stays on its row until the agent sends it again', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const parameters = new TicketParameters(page);
  await parameters.open(TICKET);
  await server.fail(EDIT, 422, undefined, { times: 1 });
  await parameters.choose('Оплата', 'Наличными');
  const failed = parameters.row('Оплата').locator('[data-state=error]');
  await expect(failed).toBeVisible();
  await expect(parameters.row('Оплата')).toContainText('Наличными');
  await failed.tap();
  await page.locator('app-actions-popover').getByText('Отправить ещё раз').tap();
  await expect(parameters.state('Оплата')).toHaveCount(0);
  expect(await valuesOnServer(colleague)).toMatchObject({ payment: 'Наличными' });
});

test('an edit whose answer got lost is made once, and shows', async ({ signedInPage: page, server }) => {
  const parameters = new TicketParameters(page);
  await parameters.open(TICKET);
  await server.loseAnswer(EDIT);
  await parameters.choose('Оплата', 'Наличными');
  await expect(parameters.state('Оплата')).toBeVisible();
  await expect(parameters.state('Оплата')).toHaveCount(0);
  await expect(parameters.row('Оплата')).toContainText('Наличными');
  expect(await server.applied()).toHaveLength(1);
});

test('a link in a value opens outside, and the app stays as it is', async ({ signedInPage: page }) => {
  await page.context().route('https://example.com/**', (route) => route.fulfill({ body: 'Plan' }));
  const parameters = new TicketParameters(page);
  await parameters.open(TICKET);
  const opening = page.context().waitForEvent('page');
  await parameters.row('Как пройти').getByText('план').tap();
  const opened = await opening;
  await expect(opened).toHaveURL('https://example.com/plan');
  await expect(parameters.row('Оплата')).toBeVisible();
  await expect(page.locator('ion-modal.show-modal')).toHaveCount(0);
});

test('a signature is not lost by one touch on the way back', async ({ signedInPage: page }) => {
  const parameters = new TicketParameters(page);
  await parameters.open(LANDMARKS.repeated);
  const editor = await parameters.edit('Подпись клиента');
  const canvas = (await editor.locator('.frame:not(.invisible) canvas').boundingBox())!;
  await page.mouse.move(canvas.x + 40, canvas.y + 40);
  await page.mouse.down();
  await page.mouse.move(canvas.x + 140, canvas.y + 90, { steps: 5 });
  await page.mouse.up();

  await page.keyboard.press('Escape');
  await page.locator('ion-alert').getByRole('button', { name: 'Отмена' }).tap();
  await editor.getByText('Сохранить').tap();
  await expect(parameters.row('Подпись клиента').locator('img')).toBeVisible();
});
