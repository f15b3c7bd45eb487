import type { Page } from '@playwright/test';

/** Messages stay until they are closed from now on: a busy machine could miss a short one. */
export async function keepMessages(page: Page): Promise<void> {
  const keep = () =>
    document.addEventListener('ionToastWillPresent', ({ target }) => {
      (target as Element & { duration: number }).duration = 0;
    });
  await page.addInitScript(keep);
  await page.evaluate(keep);
}
