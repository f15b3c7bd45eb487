import type { Page } from '@playwright/test';
import { picture } from './picture';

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
