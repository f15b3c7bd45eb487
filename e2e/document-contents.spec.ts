import type { Page } from '@playwright/test';
import type { MaterialAssetsDocument } from '../src/app/models/material-assets-document';
import type { PagedRecords } from '../src/app/models/paged';
import type { Warehouse } from '../src/app/models/warehouse';
import type { Colleague } from './support/colleague';
import { openInApp } from './support/open-in-app';
import { readAll } from './support/read-to';
import { expect, test } from './support/test';

const LIST = 'material_assets/documents';

/** A new draft that moves goods out of the main warehouse; answers its path. */
async function draftTransfer(colleague: Colleague, list = LIST): Promise<string> {
  const [from, to] = (await colleague.get<PagedRecords<Warehouse>>('warehouses')).records;
  const document = { doc_type: 'moving', from_warehouse_id: from.id, to_warehouse_id: to.id };
  return `${list}/${(await colleague.post<MaterialAssetsDocument>(list, { document })).sequentialId}`;
}

const changeState = (colleague: Colleague, path: string, transition: string) =>
  colleague.patch(`${path}/states`, { material_assets_document: { state_transition: transition } });

const toast = (page: Page) => page.locator('ion-toast').last();

test('goods are added to a draft, refused once, corrected and taken out', async ({
  signedInPage: page,
  colleague,
  network,
}) => {
  const path = await draftTransfer(colleague);
  await openInApp(page, `/${path}`);
  const card = page.locator('app-material-assets-document-card-page');
  await card.getByTestId('link').first().tap();
  const list = page.locator('app-document-items-page');
  const items = list.getByTestId('item');
  await expect(list.getByTestId('empty')).toBeVisible();

  await list.getByTestId('add').tap();
  const form = page.locator('app-material-asset-item-form-modal');
  await form.getByTestId('submit-item').tap();
  await expect(form.locator('lib-field-error')).toHaveCount(2);
  await form.getByTestId('goods').tap();
  const tree = page.locator('tree-select');
  await tree.locator('.entry').first().tap();
  await tree.locator('.children .entry').first().tap();
  await expect(tree).toBeHidden();
  await expect(form.getByTestId('remain-from').locator('input')).toHaveValue(/\d/);
  const quantity = form.getByTestId('quantity').locator('input');
  await quantity.fill('1,5');
  await expect(quantity).toHaveValue('1,5');

  // Meanwhile somebody sends the document on.
  await changeState(colleague, path, 'wait_of_approving');
  await form.getByTestId('submit-item').tap();
  await expect(toast(page)).toContainText('Изменить можно только черновик');
  await expect(quantity).toHaveValue('1,5');
  await changeState(colleague, path, 'revert_to_draft');
  await form.getByTestId('submit-item').tap();
  await expect(form).toBeHidden();
  await expect(items.getByTestId('quantity')).toContainText('1.5');

  const choose = async (action: string) => {
    await items.getByTestId('actions').tap();
    await page.locator('app-actions-popover').getByText(action).tap();
    await expect(page.locator('app-actions-popover')).toHaveCount(0);
  };
  await choose('Изменить');
  await quantity.fill('5000');
  await expect(form.locator('.too-much')).toBeVisible();
  await form.getByTestId('submit-item').tap();
  await expect(items.getByTestId('quantity').locator('.wrong')).toContainText('5000');

  await network.off();
  await choose('Удалить');
  await expect(toast(page)).toContainText('без сети');
  await expect(items).toHaveCount(1);
  await network.on();
  await choose('Удалить');
  await expect(list.getByTestId('empty')).toBeVisible();
  await list.locator('lib-back-button').tap();
  await expect(card.getByTestId('link').first().locator('lib-badge')).toHaveCount(0);
});

test('a machine is put into a draft once, and taken out again', async ({
  signedInPage: page,
  colleague,
  server,
}) => {
  const path = await draftTransfer(colleague);
  await openInApp(page, `/${path}/equipments`);
  const list = page.locator('app-document-equipments-page');
  const machines = list.getByTestId('equipment');
  const tree = page.locator('tree-select');
  await list.getByTestId('add').tap();
  await tree.locator('.entry').nth(1).tap();
  await expect(tree).toBeHidden();
  await expect(machines).toHaveCount(1);

  await list.getByTestId('add').tap();
  await tree.locator('.entry').nth(1).tap();
  await expect(toast(page)).toContainText('уже в документе');
  await tree.locator('lib-back-button').tap();
  await expect(machines).toHaveCount(1);

  await machines.getByTestId('delete').tap();
  await page.locator('ion-alert .negative-button').tap();
  await expect(list.getByTestId('empty')).toBeVisible();

  // A silent server keeps nobody in the picker.
  await server.slow('**/equipments', 600_000, { method: 'POST' });
  await list.getByTestId('add').tap();
  await tree.locator('.entry').nth(1).tap();
  await expect(page.locator('ion-loading')).toBeVisible();
  await tree.locator('lib-back-button').tap();
  await expect(tree).toBeHidden();
});

test('what a document of a ticket holds can be read without a network, but not changed', async ({
  signedInPage: page,
  colleague,
  network,
  server,
}) => {
  const path = await draftTransfer(colleague, `issues/1001/${LIST}`);
  const goods = await colleague.get<PagedRecords<{ nomenclatureItemId: number }>>(
    'warehouses/1/remainders/items',
  );
  for (const { nomenclatureItemId } of goods.records.slice(0, 12)) {
    const item = { nomenclature_item_id: nomenclatureItemId, quantity: 1 };
    await colleague.post(`${path}/items`, { material_assets_document_item: item });
  }
  await openInApp(page, `/${path.replace('material_assets/', '')}`);
  const card = page.locator('app-material-assets-document-card-page');
  const list = page.locator('app-document-items-page');
  await card.getByTestId('link').first().tap();
  await expect(list.getByTestId('add')).toBeVisible();
  expect((await server.requests()).map((request) => request.path)).toContain(`${path}/items`);
  await readAll(list.getByTestId('item'), 12);
  await list.locator('lib-back-button').tap();

  await network.off();
  await card.getByTestId('link').first().tap();
  await expect(list.getByTestId('item').first()).toBeVisible();
  await expect(list.getByTestId('add')).toHaveCount(0);
  await expect(list.getByTestId('actions')).toHaveCount(0);
});
