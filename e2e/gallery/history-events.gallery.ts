import { LANDMARKS } from '../../account-server/seed/landmarks';
import { openInApp } from '../support/action-queue';
import { test } from '../support/test';
import { picture, type Scene } from './picture';

test.use({
  launchOptions: {
    executablePath: '/usr/bin/chromium',
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  },
});

const PHOTO = { name: 'IMG_2041.png', mimeType: 'image/png' };

async function openHistory({ page, signIn }: Scene, ticket: number = LANDMARKS.longHistory): Promise<void> {
  await signIn();
  await openInApp(page, `/issues/${ticket}/history-events`);
  await page.getByTestId('comment').waitFor();
}

picture('history', async (scene) => {
  await openHistory(scene);
  await scene.page.getByTestId('event').first().waitFor();
});

picture('history-empty', async (scene) => {
  await openHistory(scene, LANDMARKS.checkList);
  await scene.page.getByTestId('empty').waitFor();
});
