import type { Page } from '@playwright/test';

/** Resolves when the menu is open and has the focus. Earlier it can't be closed again. */
export async function openMenu(page: Page): Promise<void> {
  await page.getByTestId('footer-menu').last().click();
  await page.locator('ion-menu:focus-within').waitFor();
}
