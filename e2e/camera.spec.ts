import { openCamera, WITH_CAMERA } from './support/camera';
import { openLink } from './support/links';
import { openInApp } from './support/open-in-app';
import { PhoneFiles } from './support/phone-files';
import { expect, test } from './support/test';

test.use({
  launchOptions: async ({ launchOptions }, use) => use({ ...launchOptions, args: WITH_CAMERA }),
});

test('captures stay on the phone only as long as somebody needs them', async ({
  signedInPage: page,
  network,
  server,
}) => {
  const files = new PhoneFiles(page);
  const kept = async () => (await files.list('data/attachments')).filter((name) => /\.(jpg|mp4)$/.test(name));
  const gathered = page.locator('app-add-attachment-modal li');
  await openInApp(page, '/issues/1261/history-events');
  await page.getByTestId('attach').tap();

  // The phone may not let the app use its camera.
  await page.evaluate(() =>
    Object.assign(navigator.mediaDevices, { getUserMedia: () => Promise.reject(new Error('Not allowed')) }),
  );
  await page.getByTestId('take-photo').tap();
  await expect(page.locator('ion-toast')).toContainText('Камера не ответила');
  await page.evaluate(() => Reflect.deleteProperty(navigator.mediaDevices, 'getUserMedia'));

  // Nor need the agent wait for a camera that still warms up.
  await page.evaluate(() =>
    Object.assign(navigator.mediaDevices, { getUserMedia: () => new Promise(() => undefined) }),
  );
  const camera = page.locator('app-android-camera-preview-page');
  const wayOut = camera.getByRole('button', { name: 'Назад' });
  await page.getByTestId('take-photo').tap();
  await expect(page.locator('ion-loading')).toBeVisible();
  await wayOut.tap();
  await expect(camera).toHaveCount(0);
  await page.evaluate(() => Reflect.deleteProperty(navigator.mediaDevices, 'getUserMedia'));

  await openCamera(page);
  await wayOut.tap({ trial: true });
  // A question lies below the camera's picture.
  await openLink(page, 'https://demo.wexlon.ru/issues/1261');
  await expect(page.getByTestId('camera-picture')).toBeHidden();
  await page.locator('ion-alert').getByRole('button', { name: 'Отмена' }).tap();
  await expect(page.getByTestId('camera-picture')).toBeVisible();
  await page.getByTestId('shutter').tap();
  await page.getByTestId('cancel-capture').tap();
  await page.getByTestId('shutter').tap();
  await page.getByTestId('accept-capture').tap();
  await expect(gathered).toContainText(['photo_']);
  await gathered.locator('lib-icon-button').tap();
  await expect.poll(kept).toEqual([]);

  await openCamera(page);
  await page.getByText('Видео', { exact: true }).tap();
  await page.getByTestId('shutter').tap();
  await expect(page.getByTestId('camera-counter')).toContainText(/0:0[1-9] \/ 1:30/);
  await page.getByTestId('shutter').tap();
  await expect(page.getByTestId('captured-video')).toBeVisible();
  await page.getByTestId('accept-capture').tap();
  await expect(gathered).toContainText(['video_']);
  await page.getByTestId('add-files').tap();

  await network.off();
  await page.getByTestId('send').tap();
  await expect(page.getByTestId('queued-comment')).toContainText('Добавлены файлы');
  await expect.poll(kept).toEqual([expect.stringMatching(/^\d{13}_video_/)]);
  await network.on();
  await expect(page.getByTestId('queued-comment')).toHaveCount(0);
  await expect.poll(kept).toEqual([]);
  expect((await server.applied()).map(({ path }) => path.split('/').at(-1))).toEqual(['comments_additions']);
});
