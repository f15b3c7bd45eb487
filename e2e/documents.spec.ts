import type { Locator, Page } from '@playwright/test';
import type { MaterialAssetsDocument } from '../src/app/models/material-assets-document';
import { openInApp } from './support/open-in-app';
import { expect, test } from './support/test';

const LIST = 'material_assets/documents';

async function chooseState(page: Page, header: Locator, transition: string): Promise<void> {
  await header.getByTestId('document-state').tap();
  await page.locator('app-document-transitions').getByTestId(transition).tap();
  await expect(page.locator('app-document-transitions')).toHaveCount(0);
}

test('an agent finds documents by type and word, and reads them without a network', async ({
  signedInPage: page,
  network,
  server,
}) => {
  await openInApp(page, `/${LIST}`);
  const list = page.locator('app-material-assets-documents-page');
  const rows = list.getByTestId('document');
  await expect(rows.first()).toBeVisible();

  // A menu goes with its page, whatever takes the agent away.
  await list.getByTestId('create-document').tap();
  await expect(page.locator('app-actions-popover')).toBeVisible();
  await openInApp(page, '/issues');
  await expect(page.locator('app-actions-popover')).toHaveCount(0);
  await openInApp(page, `/${LIST}`);

  await list.getByTestId('filter-writing_off').tap();
  await expect(rows.locator('[data-testid=to-warehouse]')).toHaveCount(0);
  await list.locator('input').fill('машина анны');
  await expect
    .poll(async () => (await server.requests()).map(({ query }) => query))
    .toContainEqual(
      expect.objectContaining({ page: '1', doc_type: 'writing_off', search_string: 'машина анны' }),
    );
  await expect(list.getByTestId('from-warehouse').filter({ hasNotText: 'Машина Анны' })).toHaveCount(0);
  await list.locator('.cancel-button').tap();
  await list.getByTestId('filter-all').tap();
  await rows.first().tap();
  const card = page.locator('app-material-assets-document-card-page');
  await expect(card.getByTestId('document-number')).toBeVisible();
  const number = await card.getByTestId('document-number').textContent();
  await card.locator('lib-back-button').tap();

  await network.off();
  await openInApp(page, '/issues');
  await openInApp(page, `/${LIST}`);
  await expect(rows.first()).toContainText(number!);
  await rows.first().tap();
  await expect(card.getByTestId('document-number')).toHaveText(number!);
  await card.getByTestId('document-state').tap();
  await expect(page.locator('app-document-transitions')).toHaveCount(0);
});

test('a document of a ticket goes from the draft to the books, but not twice', async ({
  signedInPage: page,
  colleague,
  server,
}) => {
  const issue = 1001;
  const path = `issues/${issue}/${LIST}`;
  await openInApp(page, `/issues/${issue}`);
  await page.locator('app-issue-card-documents-widget').tap();
  const list = page.locator('app-material-assets-documents-page');
  await list.getByTestId('create-document').tap();
  await page.locator('app-actions-popover').getByText('Оприходование').tap();

  const form = page.locator('app-new-document-modal');
  await form.getByTestId('submit-document').tap();
  await expect(form.getByTestId('to-warehouse')).toContainText('Заполните это поле');
  await form.getByTestId('to-warehouse').tap();
  await page.locator('app-select-warehouse-modal').getByText('Главный склад').tap();
  await server.refuse(path, { error: 'Склад закрыт' }, { method: 'POST', times: 1 });
  await form.getByTestId('submit-document').tap();
  await expect(page.locator('ion-toast')).toContainText('Склад закрыт');
  await expect(form.getByTestId('to-warehouse')).toContainText('Главный склад');
  await form.getByTestId('submit-document').tap();

  const card = page.locator('app-material-assets-document-card-page');
  const state = card.getByTestId('document-state');
  await expect(state).toHaveText('Черновик');
  const binding = card.getByTestId('client-binding');
  await binding.tap();
  await page.locator('app-actions-popover').getByText('Привязать').tap();
  await expect(binding).toContainText('Привязать');
  await chooseState(page, card, 'wait_of_approving');
  await expect(state).toHaveText('На согласовании');
  await expect(binding.locator('button')).toHaveCount(0);

  // A colleague sends it back while the menu is open.
  const [{ sequentialId }] = (await colleague.get<{ records: MaterialAssetsDocument[] }>(path)).records;
  await state.tap();
  const accounting = page.locator('app-document-transitions').getByTestId('account_document');
  await expect(accounting).toBeVisible();
  await colleague.patch(`${path}/${sequentialId}/states`, {
    material_assets_document: { state_transition: 'revert_to_draft' },
  });
  await accounting.tap();
  await expect(page.locator('ion-toast').last()).toContainText('Статус документа уже изменился');
  await expect(state).toHaveText('Черновик');
  await chooseState(page, card, 'wait_of_approving');
  await chooseState(page, card, 'account_document');
  await expect(state).toHaveText('Проведён');

  await card.locator('lib-back-button').tap();
  const row = list.getByTestId('document').first();
  await expect(row.getByTestId('document-state')).toHaveText('Проведён');
  // The row itself says that nothing more can be done.
  await row.getByTestId('document-state').tap();
  await expect(page.locator('ion-toast').last()).toContainText('Смена статуса запрещена');
  await expect(list).toBeVisible();
});
