import type { Page } from '@playwright/test';

/**
 * Gives the browser a camera with a test picture, and the permission to use it. For `test.use({ launchOptions: … })`.
 */
export const WITH_CAMERA = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];

/** From the screen that gathers files. The camera needs a moment until it reacts. */
export async function openCamera(page: Page): Promise<void> {
  await page.getByTestId('take-photo').tap();
  await page.getByTestId('camera-picture').waitFor();
  await page.locator('ion-loading').waitFor({ state: 'detached' });
}
