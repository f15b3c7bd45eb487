import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

test('an agent finds a warehouse, its people, goods and machines, and reads them again without a network', async ({
  signedInPage: page,
  network,
}) => {
  await openInApp(page, '/warehouses');
  const list = page.locator('app-warehouses-page');
  const rows = list.getByTestId('warehouse');
  await expect(rows).toHaveCount(5);
  await list.locator('input').fill('машина анны');
  await expect(rows).toHaveCount(1);

  // Its people can be looked up without opening it.
  await rows.getByTestId('assignees').locator('lib-select-field').tap();
  const people = page.locator('ion-modal.modal-sheet');
  await expect(people.getByTestId('person')).toHaveCount(2);
  await people.locator('lib-sheet-modal-header-button').tap();
  await expect(people).toBeHidden();
  await list.locator('input').fill('нет такого');
  await expect(list.getByTestId('empty')).toContainText('Склады не найдены');
  await list.locator('.cancel-button').tap();

  const card = page.locator('app-warehouse-card-page');
  const goods = page.locator('app-warehouse-remainders-page').getByTestId('remainder');
  const machines = page.locator('app-warehouse-equipments-page').getByTestId('equipment');
  const readAll = async () => {
    await rows.first().tap();
    await expect(card.getByTestId('status')).toHaveText('Действует');
    await card.getByTestId('link').first().tap();
    await expect(goods.first()).toBeVisible();
    await page.locator('app-warehouse-remainders-page lib-back-button').tap();
    await card.getByTestId('link').nth(1).tap();
    await expect(machines).toHaveCount(5);
    await page.locator('app-warehouse-equipments-page lib-back-button').tap();
    await card.locator('lib-back-button').tap();
  };
  await expect(rows).toHaveCount(5);
  await readAll();
  await network.off();
  await readAll();
  await rows.nth(3).tap();
  await card.getByTestId('link').first().tap();
  await expect(page.locator('app-warehouse-remainders-page')).toContainText('Не сохранено на устройстве');
});
