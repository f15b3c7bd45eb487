import { expect, type Page } from '@playwright/test';
import { photo } from '../../account-server/seed/photo';

/** Adds a photo to the comment that is being written. */
export async function attachPhoto(page: Page, name: string): Promise<void> {
  await page.getByTestId('attach').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('choose-files').tap();
  await (await chooser).setFiles({ name, mimeType: 'image/png', buffer: photo(1) });
  await page.getByTestId('add-files').tap();
  await expect(page.locator('app-create-form lib-attachment-item')).toHaveCount(1);
}
