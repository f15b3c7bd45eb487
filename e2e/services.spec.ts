import type { Locator, Page } from '@playwright/test';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { openIssueCard } from './support/issue-card';
import { expect, test } from './support/test';

const TICKET = LANDMARKS.checkList;

async function openServices(page: Page): Promise<Locator> {
  const card = await openIssueCard(page, TICKET);
  await card.getByLabel('Работы и материалы').tap();
  const services = page.locator('app-services-page');
  await services.getByTestId('empty').or(services.getByTestId('line').first()).waitFor();
  return services;
}

async function openForm(page: Page, services: Locator): Promise<Locator> {
  await services.getByTestId('create').tap();
  const form = page.locator('app-service-item-form-modal');
  // Taps come to nothing until the form has been loaded.
  await expect(form.getByTestId('quantity').locator('input')).toHaveValue('1');
  return form;
}

async function chooseFromTree(page: Page, group: string, name: string): Promise<void> {
  const picker = page.locator('tree-select');
  await picker.getByText(group, { exact: true }).tap();
  await picker.getByText(name, { exact: true }).tap();
  await picker.waitFor({ state: 'detached' });
}

test('a service and a spare part with a discount add up, and stay on the phone', async ({
  signedInPage: page,
  network,
}) => {
  const services = await openServices(page);
  await expect(services.getByTestId('empty')).toContainText('нет работ и материалов');

  const form = await openForm(page, services);
  await form.getByTestId('service').tap();
  await chooseFromTree(page, 'Выезды', 'Выезд по городу');
  await form.getByTestId('quantity').locator('input').fill('3');
  await form.getByTestId('discount').locator('input').fill('15');
  await expect(form.getByTestId('total').locator('input')).toHaveValue('3148,13');
  await expect(form.getByTestId('vat').locator('input')).toHaveValue('524,69');
  await form.getByTestId('submit').tap();

  await form.waitFor({ state: 'detached' });
  await openForm(page, services);
  await form.getByTestId('service').tap();
  await chooseFromTree(page, 'Фильтры и уплотнения', 'Кольцо группы 8,5 мм');
  await form.getByTestId('discount').locator('input').fill('50');
  await form.getByTestId('submit').tap();
  await form.waitFor({ state: 'detached' });

  const total = services.locator('app-services-total-card');
  await expect(total).toContainText(/3.?198[.,]13/);
  await expect(total).toContainText(/533[.,]02/);

  await network.off();
  await services.locator('lib-back-button').tap();
  await page.locator('app-issue-card-page').getByLabel('Работы и материалы').tap();
  await expect(services.getByTestId('line')).toHaveCount(2);
  await expect(total).toContainText(/3.?198[.,]13/);
});

test('a refused line keeps its form open, with the reasons at the fields', async ({
  signedInPage: page,
  server,
}) => {
  const services = await openServices(page);
  const form = await openForm(page, services);
  await form.getByTestId('quantity').locator('input').fill('0');
  await form.getByTestId('submit').tap();
  await expect(form.getByTestId('service')).toContainText('Заполните это поле');
  await expect(form.getByTestId('quantity')).toContainText('Слишком маленькое значение');

  await form.getByTestId('service').tap();
  await chooseFromTree(page, 'Работы', 'Диагностика');
  await form.getByTestId('quantity').locator('input').fill('2.5');
  const errors = { quantity: ['Не больше двух часов'], base: ['Заявка закрыта'] };
  await server.fail('issues/*/services', 422, { errors }, { method: 'POST', times: 1 });
  await form.getByTestId('submit').tap();
  await expect(form.getByTestId('quantity')).toContainText('Не больше двух часов');
  await expect(form.getByTestId('form-error')).toContainText('Заявка закрыта');

  await form.getByTestId('quantity').locator('input').fill('2');
  await form.getByTestId('submit').tap();
  await expect(services.getByTestId('line')).toContainText('Диагностика');

  await services.getByTestId('line-menu').tap();
  await page.locator('app-actions-popover').getByText('Удалить').tap();
  await page.locator('ion-alert').getByText('Удалить', { exact: true }).tap();
  await expect(services.getByTestId('empty')).toBeVisible();
});

test('no more goods are written off than the warehouse has', async ({ signedInPage: page }) => {
  const services = await openServices(page);
  await services.getByTestId('documents').tap();
  await expect(services.getByTestId('empty')).toContainText('нет списаний');
  await services.getByTestId('create').tap();

  const form = page.locator('app-create-writing-off-modal');
  await form.getByTestId('submit').tap();
  await expect(page.locator('ion-toast')).toContainText('Нельзя создать пустое списание');
  await form.getByTestId('add-item').tap();
  await page.getByText('Номенклатура из справочника').tap();
  await chooseFromTree(page, 'Электрика', 'Реле 24 В');
  await form.getByTestId('warehouse').tap();
  await page.locator('app-select-warehouse-modal').getByText('Главный склад').tap();
  const quantity = form.getByTestId('quantity');
  await expect(quantity).not.toHaveClass(/critical/);
  await quantity.locator('input').fill('1000');
  await expect(quantity).toHaveClass(/critical/);
  await form.getByTestId('submit').tap();
  await expect(page.locator('ion-toast').last()).toContainText('Не хватает на складе: Реле 24 В');

  await quantity.locator('input').fill('1');
  await form.getByTestId('submit').tap();
  await form.waitFor({ state: 'detached' });
  const document = services.getByTestId('writing-off');
  await expect(document).toContainText('Главный склад');
  await document.getByTestId('document-state').tap();
  await page.getByTestId('wait_of_approving').tap();
  await expect(document.getByTestId('document-state')).toHaveText('На согласовании');
});

test('an agent who got no answer learns that the line may be there, and finds it', async ({
  signedInPage: page,
  server,
}) => {
  const services = await openServices(page);
  const form = await openForm(page, services);
  await form.getByTestId('service').tap();
  await chooseFromTree(page, 'Работы', 'Диагностика');
  await expect(form.getByTestId('service')).toContainText('Диагностика');
  await server.cut('issues/*/services', 'half', { method: 'POST', times: 1 });
  await form.getByTestId('submit').tap();
  await page
    .locator('ion-alert', { hasText: 'Возможно, запись уже создана' })
    .getByRole('button', { name: 'Ок' })
    .tap();
  await form.getByTestId('back').tap();
  await expect(services.getByTestId('line')).toHaveCount(1);
});
