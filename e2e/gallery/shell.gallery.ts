import { openMenu } from '../support/menu';
import { leaveQueuedComment } from '../support/queued-comment';
import { expect } from '../support/test';
import { picture } from './picture';

picture('menu', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
});

picture('sign-out-warning', async ({ page, signIn }) => {
  await signIn();
  await leaveQueuedComment(page);
  await openMenu(page);
  await page.getByTestId('logout').click();
  await page.getByTestId('show-actions').click({ trial: true });
});

picture('settings', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('settings').click();
  await page.getByTestId('images-optimization').click({ trial: true });
});

picture('settings-no-google-services', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('settings').click();
  await page.getByTestId('geolocation').click();
  await page.locator('lib-alert-option-button').click({ trial: true });
});

picture('file-storage', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('settings').click();
  await page.getByTestId('open-file-storage').click();
  await expect(page.getByTestId('file-storage-size')).toBeVisible();
  await page.getByTestId('clear-storage').click({ trial: true });
});

picture('file-storage-calculating', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('settings').click();
  await page.evaluate(() => {
    navigator.storage.getDirectory = () => new Promise(() => undefined);
  });
  await page.getByTestId('open-file-storage').click();
  await page.getByTestId('file-storage').click({ trial: true });
});

picture('file-storage-clear', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('settings').click();
  await page.getByTestId('open-file-storage').click();
  await page.getByTestId('clear-storage').click();
  await page.locator('lib-alert-option-button').first().click({ trial: true });
});

picture('about', async ({ page, signIn }) => {
  await signIn();
  await openMenu(page);
  await page.getByTestId('about-entry').click();
  await page.getByTestId('copy-about').click({ trial: true });
});

for (const update_type of ['soft', 'hard']) {
  picture(`update-${update_type}`, async ({ page, server, signIn }) => {
    await server.disturb({ path: 'versions', answer: { body: { need_to_update: true, update_type } } });
    await signIn();
    await page.getByTestId('update').getByRole('button').first().click({ trial: true });
  });
}
