import type { Locator } from '@playwright/test';

/** Adds a file to a form. */
export async function pinFile(
  form: Locator,
  file: { name: string; mimeType: string; buffer: Buffer },
): Promise<void> {
  const page = form.page();
  await form.getByTestId('pin-files').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('choose-files').tap();
  await (await chooser).setFiles(file);
  await page.getByTestId('add-files').tap();
  await form.locator('lib-attachment-item').waitFor();
}
