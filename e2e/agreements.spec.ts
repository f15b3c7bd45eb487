import { LANDMARKS } from '../account-server/seed/landmarks';
import type { Equipment } from '../src/app/models/equipment';
import type { PagedRecords } from '../src/app/models/paged';
import { openInApp } from './support/open-in-app';
import { readUntil } from './support/read-to';
import { expect, test } from './support/test';

test('an agent finds a contract, its company and its periods, and has them without a network', async ({
  signedInPage: page,
  network,
}) => {
  await openInApp(page, '/agreements');
  const contracts = page.locator('app-agreements-page');
  const rows = contracts.getByTestId('agreement');
  await contracts.locator('input').fill('обслуживания 100');
  await expect(rows).toHaveCount(1);
  await rows.getByTestId('company').tap();
  await page.locator('app-company-card-page lib-back-button').tap();

  await rows.getByText('Договор обслуживания 100').tap();
  const card = page.locator('app-agreement-card-page').last();
  await expect(card.getByTestId('observers')).toBeVisible();
  await card.getByTestId('link').first().tap();
  const periods = page.locator('app-service-periods-page').getByTestId('service-period');
  await expect(periods).toHaveCount(3);
  for (const [i, status] of ['expired', 'active', 'pending'].entries()) {
    await expect(periods.nth(i).locator(`.${status}`).first()).toBeVisible();
  }

  await network.off();
  await openInApp(page, '/issues');
  await openInApp(page, '/agreements');
  await expect(rows.first()).toBeVisible();
  await openInApp(page, '/agreements/1/service-periods');
  await expect(periods).toHaveCount(3);
  await openInApp(page, '/agreements/999');
  await expect(card).toContainText('Не сохранено на устройстве');
  await network.on();
  await expect(card).toContainText('Запись удалена, или у вас нет к ней доступа');
});

test('contracts keep their order for the next visit, and many companies stand in a sheet', async ({
  signedInPage: page,
  server,
}) => {
  const contracts = page.locator('app-agreements-page');
  const askedFor = async () => {
    const requests = await server.requests();
    const last = requests.filter(({ path }) => path.endsWith('agreements')).at(-1);
    return (last?.query as Record<string, unknown> | undefined)?.['sort_by'];
  };
  await openInApp(page, '/agreements');
  await contracts.getByTestId('sort').tap();
  await expect.poll(askedFor).toBe('company_name asc');
  await page.getByText('По дате окончания (обратный порядок)').tap();
  await expect.poll(askedFor).toBe('max_end_date desc');
  await contracts.locator('lib-back-button').first().tap();
  await openInApp(page, '/agreements');
  await readUntil(contracts.getByTestId('agreement'), contracts.getByTestId('companies'));
  await contracts.getByTestId('companies').tap();
  expect(await askedFor()).toBe('max_end_date desc');

  const companies = page.locator('ion-modal').getByTestId('company');
  await expect(companies).toHaveCount(4);
  const name = await companies.last().innerText();
  await companies.last().tap();
  await expect(page.locator('app-company-card-page')).toContainText(name);
  await expect(companies).toHaveCount(0);
});

test('a ticket and a machine lead to their contracts', async ({ signedInPage: page, colleague }) => {
  const { records } = await colleague.get<PagedRecords<Equipment>>('equipments');
  const machine = records.find(({ agreements }) => agreements?.length)!;
  const contract = page.locator('app-agreement-card-info-slide');
  await openInApp(page, `/equipments/${machine.sequentialId}`);
  await page.getByTestId('agreements').getByRole('link').first().tap();
  await expect(contract).toBeVisible();
  await page.locator('app-agreement-card-page lib-back-button').tap();
  await expect(contract).toHaveCount(0);

  await openInApp(page, `/issues/${LANDMARKS.checkList}`);
  await page.locator('app-issue-client-slide a[href^="/agreements/"]').dispatchEvent('click');
  await expect(contract).toBeVisible();
});
