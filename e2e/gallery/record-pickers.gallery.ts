import type { Page } from '@playwright/test';
import { openInApp } from '../support/action-queue';
import { picture } from './picture';

type Scene = Parameters<Parameters<typeof picture>[1]>[0];

const WAREHOUSES = 'collections/issues/material_assets/new_document/warehouses';
const ITEM = 'ion-modal equipments-list-item';

/** Before `prepare` the agent has signed in, after it the picker opens. */
async function show({ page, signIn }: Scene, example: string, prepare?: () => Promise<void>): Promise<void> {
  await signIn();
  await openInApp(page, '/component-library/pickers');
  await page.locator(`#example-${example}`).waitFor();
  await prepare?.();
  await page.locator(`#example-${example} lib-simple-button`).tap();
  await page.locator('ion-modal.show-modal ion-header').waitFor();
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
  await scene.page.locator('ion-modal lib-action-item').nth(1).tap();
  await scene.page.locator('#example-warehouse lib-simple-button').tap();
  await scene.page.locator('ion-modal [aria-current]').waitFor();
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
