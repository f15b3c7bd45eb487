import type { Locator, Page } from '@playwright/test';
import { LANDMARKS } from '../../account-server/seed/landmarks';
import { openIssueCard } from '../support/issue-card';
import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

const WAREHOUSES = 'collections/issues/material_assets/new_document/warehouses';
const ITEM = 'ion-modal equipments-list-item';

/** Before `prepare` the agent has signed in, after it the picker opens. */
async function show({ page, signIn }: Scene, example: string, prepare?: () => Promise<void>): Promise<void> {
  await signIn();
  await openInApp(page, '/component-library/pickers');
  await page.locator(`#example-${example}`).waitFor();
  await prepare?.();
  await page.locator(`#example-${example} lib-simple-button`).tap();
  await page.locator('ion-modal.show-modal lib-header-wrapper').waitFor();
}

const openBranch = (page: Page) => page.locator(`${ITEM} button.toggle[aria-expanded=false]`).first().tap();

picture('equipment-picker', async (scene) => {
  await show(scene, 'equipment');
  await openBranch(scene.page);
  await scene.page.locator('ion-modal .more').waitFor();
  await openBranch(scene.page);
  await scene.page.locator(`${ITEM} .entry`).nth(3).tap();
  await scene.page.waitForLoadState('networkidle');
});

picture('equipment-picker-search', async (scene) => {
  await show(scene, 'equipment');
  await scene.page.locator(ITEM).first().waitFor();
  await scene.page
    .locator('ion-modal input')
    .fill(scene.language === 'ru' ? 'камера oculon' : 'camera oculon');
  await scene.page.locator('path-presenter').first().waitFor();
});

picture('equipment-picker-offline', async (scene) => {
  await show(scene, 'equipment', () => scene.network.off());
  await scene.page.getByTestId('load-failed').waitFor();
});

picture('warehouse-picker', async (scene) => {
  await show(scene, 'warehouse');
  await scene.page.locator('ion-modal app-association-row').nth(1).tap();
  await scene.page.locator('#example-warehouse lib-simple-button').tap();
  await scene.page.locator('ion-modal [aria-checked="true"]').waitFor();
});

picture('warehouse-picker-empty', async (scene) => {
  await show(scene, 'warehouse');
  await scene.page.getByTestId('open-search').tap();
  await scene.page.locator('ion-modal input').fill('zzz');
  await scene.page.getByTestId('no-items').waitFor();
});

picture('warehouse-picker-failed', async (scene) => {
  await show(scene, 'warehouse', () => scene.server.fail(WAREHOUSES, 422));
  await scene.page.getByTestId('load-failed').waitFor();
});

picture('employees-picker', async (scene) => {
  await show(scene, 'performer');
  await scene.page.locator('ion-modal app-association-row').first().waitFor();
  await scene.page.waitForLoadState('networkidle');
});

async function editClient({ page, signIn }: Scene, prepare?: () => Promise<void>): Promise<Locator> {
  await signIn();
  const card = await openIssueCard(page, LANDMARKS.checkList);
  await prepare?.();
  await card.locator('[data-slide=client-slide] .edit-button').tap();
  const editor = page.locator('page-modal-client');
  await editor.getByTestId('client').waitFor();
  return editor;
}

picture('client-editor', async (scene) => {
  const editor = await editClient(scene);
  await editor.locator('ion-progress-bar').waitFor({ state: 'hidden' });
});

picture('client-editor-narrow', async (scene) => {
  await scene.page.setViewportSize({ width: 320, height: 640 });
  const editor = await editClient(scene);
  await editor.getByTestId('client').tap();
  // The second company has a contract that is used up.
  await scene.page.locator('page-modal-two-level-association button.group').nth(2).tap();
  await editor.locator('ion-progress-bar').waitFor({ state: 'hidden' });
  await editor.getByTestId('agreement').tap();
  await scene.page.locator('page-modal-association app-association-row').nth(1).tap();
  await editor.locator('ion-progress-bar').waitFor({ state: 'hidden' });
});

picture('client-editor-waiting', async (scene) => {
  await editClient(scene, () => scene.server.slow('issues/create_forms/relation_fields', 60_000));
});

picture('scanned-equipment-picker', async (scene) => {
  scene.page.on('dialog', (dialog) => void dialog.accept('SN-1'));
  const editor = await editClient(scene);
  await editor.locator('ion-progress-bar').waitFor({ state: 'hidden' });
  await editor.getByTestId('scan-tag').tap();
  await scene.page.getByTestId('found-equipment').first().waitFor();
});

picture('scanned-equipment-picker-empty', async (scene) => {
  scene.page.on('dialog', (dialog) => void dialog.accept('zzz'));
  const editor = await editClient(scene);
  await editor.locator('ion-progress-bar').waitFor({ state: 'hidden' });
  await editor.getByTestId('scan-tag').tap();
  await scene.page.getByTestId('no-items').waitFor();
});
