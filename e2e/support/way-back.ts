import type { Locator } from '@playwright/test';

/**
 * Goes back once more, right after another page was left by the same button. By key: the app takes two taps that
 * come this quickly for a double tap.
 */
export async function goFurtherBack(page: Locator): Promise<void> {
  const button = page.locator('lib-back-button lib-header-button');
  // The page is still moving in.
  await button.tap({ trial: true });
  await button.press('Enter');
}
