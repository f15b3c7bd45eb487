import type { Page } from '@playwright/test';

/** Ends when the side menu stands still, and can be closed again: it takes the focus last. */
export async function openMenu(page: Page): Promise<void> {
  await page.getByTestId('menu').waitFor({ state: 'attached' });
  await page.getByTestId('footer-menu').last().click();
  await page.locator('ion-menu:focus-within').waitFor();
}
