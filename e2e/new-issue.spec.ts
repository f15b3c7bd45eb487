import type { Page } from '@playwright/test';
import type { Equipment } from '../src/app/models/equipment';
import type { Issue } from '../src/app/models/issue';
import type { PagedCollection, PagedRecords } from '../src/app/models/paged';
import type { LoggedRequest } from '../account-server/control/request-log';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { openIssueCard } from './support/issue-card';
import { NewIssueForm } from './support/new-issue-form';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

const created = (requests: LoggedRequest[]) =>
  requests.filter(({ method, path }) => method === 'POST' && path === 'issues');

const card = (page: Page) => page.locator('app-issue-card-header');

test('a ticket for a client’s machine, found by its code, goes out whole and stands in the list', async ({
  signedInPage: page,
  colleague,
}) => {
  const { records } = await colleague.get<PagedRecords<Equipment>>('equipments');
  const machine = records.find(({ company, canCreateIssue }) => company?.active && canCreateIssue)!;
  const { name, sequentialId } = machine.company!;
  page.on(
    'dialog',
    (dialog) => void dialog.accept(`https://example.test/equipments/${machine.sequentialId}`),
  );
  await openInApp(page, `/companies/${sequentialId}/issues`);
  const form = await NewIssueForm.open(page);

  await form.field('scan-tag').tap();
  await expect(form.field('client')).toContainText(name);
  await expect(form.field('equipment')).toContainText(machine.displayName);
  await form.chooseWorkType();
  await form.attach(['IMG_1.png', 'IMG_2.png']);
  await form.write('title', 'Компрессор не запускается');
  await form.write('description', 'Щёлкает реле.\nЗапах гари.');
  await form.chooseTomorrow();
  await form.fillParameter('Телефон на месте', '+7 900 555-01-23');
  await form.submit();

  await expect(card(page)).toContainText('Компрессор не запускается');
  const { collection } = await colleague.get<PagedCollection<Issue>>('issues');
  const ticket = collection.find(({ title }) => title === 'Компрессор не запускается')!;
  expect(ticket).toMatchObject({
    company: { name },
    description: 'Щёлкает реле.<br>Запах гари.',
    automatic_deadline: false,
    attachments_count: 2,
  });
  expect(ticket.equipments?.map(({ id }) => id)).toContain(machine.id);
  expect(ticket.parameters.find(({ code }) => code === 'site_phone')?.value).toBe('+7 900 555-01-23');

  await page.goBack();
  await expect(page.locator('app-owner-issues-page').getByTestId('issue').first()).toContainText(
    'Компрессор не запускается',
  );
});

test('what is wrong shows in its section, whether the form or the server finds it', async ({
  signedInPage: page,
  server,
}) => {
  await openInApp(page, '/companies/1/issues');
  const form = await NewIssueForm.open(page);
  await form.submit();
  await expect(form.errors).toHaveCount(2);
  await form.chooseWorkType();
  await form.write('title', 'Нет света');
  await expect(form.errors).toHaveCount(0);

  await form.toggle('description');
  await form.toggle('customAttributes');
  await expect(form.field('title')).toBeHidden();
  await form.submit();
  await expect(form.errors).toHaveText(['Заполните это поле']);
  await form.fillParameter('Телефон на месте', '112');
  await form.toggle('customAttributes');

  const field_errors = {
    ...{ priority_id: ['Только для аварий'], company_id: ['Клиент в чёрном списке'] },
    maintenance_entity_id: ['Укажите объект'],
  };
  const refusal = { base: ['Лимит заявок исчерпан'], validation_triggers_errors: { field_errors } };
  await server.refuse('issues', { errors: refusal }, { method: 'POST', times: 1 });
  await form.toggle('mainAttributes');
  await form.submit();
  await expect(form.errors).toHaveText([
    'Только для аварий',
    'Клиент в чёрном списке',
    'Укажите объект',
    'Лимит заявок исчерпан',
  ]);
  await expect(form.header('description')).toBeInViewport();
  await expect(form.field('priority')).toBeInViewport();
  await expect(form.field('title').locator('input')).toHaveValue('Нет света');
  await form.field('maintenance-entity').tap();
  await page.locator('page-modal-association app-association-row').nth(1).tap();
  await expect(form.errors).toHaveText(['Только для аварий', 'Лимит заявок исчерпан']);
  await form.submit();
  await expect(card(page)).toContainText('Нет света');
});

test('what the server was too silent to ask for can be filled in once it refuses the ticket', async ({
  signedInPage: page,
  server,
}) => {
  await openInApp(page, '/companies/1/issues');
  const form = await NewIssueForm.open(page);
  await server.fail('issues/create_forms/relation_fields', 500, undefined, { times: 1 });
  await form.chooseWorkType();
  await form.write('title', 'Искрит розетка');
  await form.submit();
  await expect(form.errors).toHaveText(['Заполните это поле']);
  await form.fillParameter('Телефон на месте', '112');
  await form.submit();
  await expect(card(page)).toContainText('Искрит розетка');
});

test('nothing that was typed is lost without a network, and two taps make one ticket', async ({
  signedInPage: page,
  server,
  network,
}) => {
  await openInApp(page, '/companies/1/issues');
  const form = await NewIssueForm.open(page);
  await form.write('title', 'Течёт кран');
  await form.chooseWorkType();
  await form.fillParameter('Телефон на месте', '112');

  await network.off();
  await form.attach(['IMG_1.png']);
  await expect(form.errors).toHaveText(['Загружены не все файлы']);
  await form.submit();
  expect(created(await server.requests())).toHaveLength(0);
  await network.on();
  await form.file('IMG_1.png').tap();
  await expect(form.errors).toHaveCount(0);

  // Where nothing of an answer came, the browser sends the request again by itself.
  await server.cut('issues', 'half', { method: 'POST', times: 1 });
  await form.submit();
  await expect(page.locator('ion-alert')).toContainText('Возможно, запись уже создана');
  await page.locator('ion-alert button').tap();
  await expect(form.field('title').locator('input')).toHaveValue('Течёт кран');
  expect(created(await server.requests())).toHaveLength(1);

  // The first ticket has the photo already.
  await form.removeFile('IMG_1.png');
  await server.slow('issues', 500, { method: 'POST' });
  await form.submitTwice();
  await expect(card(page)).toContainText('Течёт кран');
  expect(created(await server.requests())).toHaveLength(2);
});

test('the list shows a ticket also when its form got no answer, or was left before the answer', async ({
  signedInPage: page,
  server,
}) => {
  await openInApp(page, `/issues/${LANDMARKS.parent}/nested-issues`);
  const form = await NewIssueForm.open(page);
  await form.write('title', 'Гудит щит');
  await form.fillParameter('Телефон на месте', '112');
  await server.cut('issues', 'half', { method: 'POST', times: 1 });
  await form.submit();
  await page.locator('ion-alert button').tap();
  const rows = page.locator('app-nested-issues').getByTestId('issue');
  await expect(rows.first()).toContainText('Гудит щит');

  await form.write('title', 'Гаснет свет');
  await server.slow('issues', 60_000, { method: 'POST' });
  await form.submit();
  await form.field('back').tap();
  await page.locator('ion-alert').getByRole('button', { name: 'Ок' }).tap();
  await expect(form.field('title')).toBeHidden();
  await server.calm();
  await expect(rows.first()).toContainText('Гаснет свет');
});

test('a ticket begins with what the list belongs to', async ({ signedInPage: page, colleague }) => {
  const { records } = await colleague.get<PagedRecords<Equipment>>('equipments');
  const machine = records.find(({ company }) => company?.active)!;
  await openInApp(page, `/equipments/${machine.sequentialId}/issues?equipmentId=${machine.id}`);
  const form = await NewIssueForm.open(page);
  await expect(form.field('equipment')).toContainText(machine.displayName);
  await form.field('back').tap();

  const parent = await colleague.get<Issue>(`issues/${LANDMARKS.parent}`);
  const way = (await openIssueCard(page, LANDMARKS.parent)).getByLabel('Вложенные заявки');
  const count = Number(await way.innerText());
  await way.tap();
  const nested = await NewIssueForm.open(page);
  await expect(nested.field('work-type')).toContainText(parent.type.name!);
  await nested.write('title', 'Привезти стремянку');
  await nested.fillParameter('Телефон на месте', '112');
  await nested.submit();
  await expect(page.locator('app-nested-issues').getByTestId('issue').first()).toContainText(
    'Привезти стремянку',
  );
  await page.goBack();
  await expect(way).toHaveText(String(count + 1));
});

test('neither a tap beside the form nor one way back takes what was typed without a question', async ({
  signedInPage: page,
}) => {
  await page.setViewportSize({ width: 1024, height: 768 });
  const form = await NewIssueForm.open(page);
  await form.write('title', 'Дует из окна');
  await page.touchscreen.tap(20, 400);
  // A closing form takes nothing more.
  await form.write('description', 'В торговом зале.');
  await expect(form.field('title').locator('input')).toHaveValue('Дует из окна');

  const question = page.locator('ion-alert');
  await page.keyboard.press('Escape');
  await question.getByRole('button', { name: 'Отмена' }).tap();
  await expect(question).toHaveCount(0);
  await form.field('back').tap();
  await expect(form.field('title')).toBeVisible();
  await question.getByRole('button', { name: 'Ок' }).tap();
  await expect(form.field('title')).toBeHidden();
});
