import type { Page } from '@playwright/test';

/** Shows another page of the running app. Its address in the browser would start the app again. */
export async function openInApp(page: Page, path: string): Promise<void> {
  await page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);
}
