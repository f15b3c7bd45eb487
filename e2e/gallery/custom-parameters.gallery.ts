import type { Page } from '@playwright/test';
import { LANDMARKS } from '../../account-server/seed/landmarks';
import { openInApp } from '../support/action-queue';
import { picture, type Scene } from './picture';

async function openEditor(page: Page, language: string, example: string): Promise<void> {
  await page.goto(`/component-library/custom-parameters?language=${language}`);
  await page.locator(`#example-${example} lib-simple-button`).first().tap();
  await page.locator('ion-modal lib-select-option, ion-modal canvas').first().waitFor();
}

for (const example of ['one-option', 'any-number-of-options-required', 'signature']) {
  picture(`custom-parameter-${example}`, ({ page, language }) => openEditor(page, language, example));
}

picture('custom-parameter-nothing-found', async ({ page, language }) => {
  await openEditor(page, language, 'one-option');
  await page.locator('ion-modal input').fill('lift 7');
  await page.locator('.nothing-found').waitFor();
});

async function showTicketParameters({ page, signIn }: Scene): Promise<void> {
  await signIn();
  await openInApp(page, '/component-library/parameter-list');
  await page.locator('#load-parameters').tap();
  await page.locator('app-custom-parameter-item').last().waitFor();
}

picture('ticket-parameters', async (scene) => {
  await showTicketParameters(scene);
  await scene.page.locator('#check-parameters').tap();
  await scene.page.locator('app-custom-parameters-list').evaluate((list) => list.scrollIntoView());
});

for (const [row, kind] of [
  [0, 'text'],
  [1, 'rich-text'],
  [5, 'directory'],
  [7, 'yes-or-no'],
] as const) {
  picture(`ticket-parameter-${kind}`, async (scene) => {
    await showTicketParameters(scene);
    await scene.page.locator('app-custom-parameter-item').nth(row).locator('.change').tap();
    await scene.page.locator('ion-modal.show-modal ion-content').waitFor();
    await scene.page.waitForLoadState('networkidle');
  });
}

/** Every kind of value, some of them waiting for the network. */
picture('ticket-parameters-on-card', async ({ page, signIn, network }) => {
  await signIn();
  await openInApp(page, `/issues/${LANDMARKS.checkList}`);
  const rows = page.locator('app-custom-parameter-item');
  const editor = page.locator('ion-modal.show-modal');
  await page.locator('lib-content-toggle > button').tap();
  await network.off();

  await rows.nth(0).tap();
  await editor.locator('input').fill('+7 900 555-01-23');
  await editor.getByTestId('select').tap();
  await editor.waitFor({ state: 'detached' });
  await rows.nth(4).tap();
  await editor.locator('lib-select-option').nth(1).tap();
  await editor.waitFor({ state: 'detached' });
});
