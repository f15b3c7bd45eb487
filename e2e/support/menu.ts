import type { Page } from '@playwright/test';

/** Ends when the side menu stands still. */
export async function openMenu(page: Page): Promise<void> {
  await page.getByTestId('menu').waitFor({ state: 'attached' });
  await page.getByTestId('footer-menu').last().click();
  await page.getByTestId('logout').click({ trial: true });
}
