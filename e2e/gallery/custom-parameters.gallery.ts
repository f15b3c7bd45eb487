import type { Page } from '@playwright/test';
import { LANDMARKS } from '../../account-server/seed/landmarks';
import { TicketParameters } from '../support/ticket-parameters';
import { picture, type Scene } from './picture';
import { openInApp } from '../support/open-in-app';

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
  await page.locator('ion-modal input').fill(language === 'ru' ? 'лифт 7' : 'lift 7');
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
  const parameters = new TicketParameters(page);
  await parameters.open(LANDMARKS.checkList);
  await network.off();
  const phone = await parameters.edit(0);
  await phone.locator('input').fill('+7 900 555-01-23');
  await phone.getByTestId('select').tap();
  await phone.waitFor({ state: 'detached' });
  const payment = await parameters.edit(4);
  await payment.locator('lib-select-option').nth(1).tap();
  await payment.waitFor({ state: 'detached' });
});

picture('ticket-parameter-must-have-a-value', async (scene) => {
  await showTicketParameters(scene);
  await scene.page.locator('app-custom-parameter-item').nth(9).tap();
  await scene.page.locator('ion-modal.show-modal').getByTestId('select').tap();
  await scene.page.locator('ion-alert').waitFor();
});

picture('ticket-parameter-failed', async ({ page, signIn, server }) => {
  await signIn();
  const parameters = new TicketParameters(page);
  await parameters.open(LANDMARKS.checkList);
  await server.fail('issues/*/custom_parameters', 422);
  await (await parameters.edit(4)).locator('lib-select-option').nth(2).tap();
  await parameters.state(4).and(page.locator('[data-state=error]')).tap();
  await page.locator('app-actions-popover').waitFor();
  await page.waitForTimeout(500);
});
