import type { Page } from '@playwright/test';
import { picture } from './picture';

async function openPieces(page: Page, language: string): Promise<void> {
  await page.goto(`/component-library/ticket-pieces?language=${language}`);
  await page.locator('app-library-example').first().waitFor();
}

picture('ticket-pieces-sort', async ({ page, language }) => {
  await openPieces(page, language);
  await page.getByTestId('sort').tap();
  await page.locator('ion-modal app-association-row').first().waitFor();
});

picture('ticket-pieces-tooltip', async ({ page, language }) => {
  await openPieces(page, language);
  await page.locator('#why').tap();
  await page.locator('ion-popover .text').waitFor();
});

picture('ticket-pieces-one-text', async ({ page, language }) => {
  await openPieces(page, language);
  await page.locator('#edit-text').tap();
  await page.locator('change-string-parameter-modal').waitFor();
});
