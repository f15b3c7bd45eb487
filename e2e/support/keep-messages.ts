import type { Page } from '@playwright/test';

/** From the next start of the app on, messages stay until they are closed: a busy machine could miss a short one. */
export async function keepMessages(page: Page): Promise<void> {
  await page.addInitScript(() =>
    document.addEventListener('ionToastWillPresent', ({ target }) => {
      (target as Element & { duration: number }).duration = 0;
    }),
  );
}
