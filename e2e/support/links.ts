import type { Page } from '@playwright/test';

/** Opens an address in the app, as the phone does for a link in another app. */
export async function openLink(page: Page, link: string): Promise<void> {
  await page.evaluate((detail) => window.dispatchEvent(new CustomEvent('device-url-open', { detail })), link);
}
