import type { Page } from '@playwright/test';

/** Opens another page in the running app. Loading its address would start the app again. */
export async function openInApp(page: Page, path: string): Promise<void> {
  await page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);
}
