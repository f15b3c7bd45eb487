import { mkdtempSync, truncateSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { LANDMARKS } from '../../account-server/seed/landmarks';
import { photo } from '../../account-server/seed/photo';
import { openCamera, WITH_CAMERA } from '../support/camera';
import { picture, type Scene, test } from './picture';
import { openInApp } from '../support/open-in-app';

test.use({
  launchOptions: async ({ launchOptions }, use) => use({ ...launchOptions, args: WITH_CAMERA }),
});

async function openHistory({ page, signIn }: Scene, ticket: number = LANDMARKS.longHistory): Promise<void> {
  await signIn();
  await openInApp(page, `/issues/${ticket}/history-events`);
  await page.getByTestId('comment').waitFor();
}

async function gatherFiles(scene: Scene): Promise<void> {
  await openHistory(scene, LANDMARKS.checkList);
  const { page } = scene;
  await page.getByTestId('attach').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('choose-files').tap();
  const folder = mkdtempSync(join(tmpdir(), 'files-'));
  const files = ['IMG_20260105_0907.png', 'Акт осмотра холодильной камеры, этаж 2.pdf', 'VID_0001.mp4'];
  const paths = files.map((name) => join(folder, name));
  paths.forEach((path, index) => writeFileSync(path, photo(index)));
  truncateSync(paths[2], 51 * 1024 * 1024);
  await (await chooser).setFiles(paths);
  await page.locator('.selected li').first().waitFor();
}

async function openCameraPage(scene: Scene): Promise<void> {
  await openHistory(scene, LANDMARKS.checkList);
  await scene.page.getByTestId('attach').tap();
  await openCamera(scene.page);
}

picture('history', async (scene) => {
  await openHistory(scene);
  await scene.page.getByTestId('event').first().waitFor();
  await scene.page.locator('img[src^="blob:"]').filter({ visible: true }).first().waitFor();
});

picture('history-files', async (scene) => {
  await openHistory(scene);
  await scene.page.locator('app-attachment-item').nth(9).scrollIntoViewIfNeeded();
});

picture('history-empty', async (scene) => {
  await openHistory(scene, LANDMARKS.checkList);
  await scene.page.getByTestId('empty').waitFor();
});

picture('history-failed', async (scene) => {
  await scene.signIn();
  await scene.server.fail('issues/*/history_events', 500);
  await openInApp(scene.page, `/issues/${LANDMARKS.longHistory}/history-events`);
  await scene.page.getByTestId('load-failed').waitFor();
});

picture('history-offline', async (scene) => {
  await openHistory(scene);
  const { page, network } = scene;
  await network.off();
  for (const text of ['Заменил фильтр G4, давление 2,1 бар.', 'Нужен второй человек']) {
    await page.getByTestId('comment').locator('textarea').fill(text);
    await page.getByTestId('send').tap();
  }
  await page.getByTestId('queued-comment').nth(1).waitFor();
});

picture('comment-mentions', async (scene) => {
  await openHistory(scene);
  const text = scene.page.getByTestId('comment').locator('textarea');
  await text.pressSequentially(scene.language === 'ru' ? 'Спроси @а' : 'Ask @a');
  await scene.page.locator('app-mentions-list').waitFor();
});

picture('add-attachment-empty', async (scene) => {
  await openHistory(scene, LANDMARKS.checkList);
  await scene.page.getByTestId('attach').tap();
  await scene.page.getByTestId('take-photo').waitFor();
});

picture('add-attachment', gatherFiles);

picture('add-attachment-too-big', async (scene) => {
  await gatherFiles(scene);
  await scene.page.getByTestId('add-files').tap();
  await scene.page.locator('.file-too-big-alert lib-alert-option-button').first().waitFor();
});

picture('comment-files', async (scene) => {
  await gatherFiles(scene);
  await scene.page.locator('.selected li lib-icon-button').first().tap();
  await scene.page.getByTestId('add-files').tap();
  await scene.page.locator('app-create-form lib-attachment-item').first().waitFor();
});

picture('camera', openCameraPage);

picture('camera-photo', async (scene) => {
  await openCameraPage(scene);
  await scene.page.getByTestId('shutter').tap();
  await scene.page.getByTestId('captured-photo').waitFor();
});

picture('camera-quality', async (scene) => {
  await openCameraPage(scene);
  await scene.page.getByTestId('photo-quality').tap();
  await scene.page.locator('ion-modal app-association-row').first().waitFor();
});
