import type { Page } from '@playwright/test';

/** Hands the app an address as the phone does when somebody taps a link elsewhere. */
export async function openLink(page: Page, link: string): Promise<void> {
  await page.evaluate((detail) => window.dispatchEvent(new CustomEvent('device-url-open', { detail })), link);
}
