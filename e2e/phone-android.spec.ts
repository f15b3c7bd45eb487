import type { Page } from '@playwright/test';
import { openMenu } from './support/menu';
import { NewIssueForm } from './support/new-issue-form';
import { openInApp } from './support/open-in-app';
import { seeTickets, signIn, submitSignIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ system: 'android' });

const FILE = { name: 'Акт № 5.pdf', mimeType: 'application/pdf', buffer: Buffer.from('Акт') };

const alert = (page: Page, text: string) => page.locator('ion-alert', { hasText: text });

test('an agent who first refuses everything can let the office see their position, until they sign out', async ({
  page,
  phone,
  server,
}) => {
  const reports = async () =>
    (await server.requests())
      .filter(({ method, path }) => method === 'POST' && path.endsWith('users/geolocations'))
      .map(({ body }) => (body as { latitude: number }).latitude);
  const moveTo = (latitude: number) => phone.moveTo({ latitude, longitude: 37.62 });
  Object.assign(phone.permissions, { notifications: 'prompt', location: 'prompt' });
  Object.assign(phone.answers, { notifications: 'denied', location: 'denied' });
  await page.addInitScript(() => localStorage.removeItem('geolocationInformationModalShown'));

  await signIn(page);
  await page.getByTestId('geodata-information').waitFor();
  await page.getByTestId('ok').tap();
  await alert(page, 'нет доступа к геолокации').getByText('Отмена').tap();

  phone.answers.location = 'always';
  await openMenu(page);
  await page.getByTestId('settings').tap();
  const isFollowed = page.getByTestId('geolocation');
  await isFollowed.tap();
  await alert(page, 'в фоновом режиме').getByText('Перейти').tap();
  await expect(isFollowed).toBeChecked();
  expect(phone.notices.get('position')).toBe('Геолокация');
  phone.leaveApp();
  moveTo(55.76);
  await expect.poll(reports).toEqual([55.75, 55.76]);

  // What the server doesn't take waits for it, but not for the next agent.
  await server.fail('users/geolocations', 500);
  moveTo(55.77);
  await phone.openApp();
  await page.locator('.settings-modal lib-back-button').tap();
  await page.getByTestId('logout').tap();
  await page.getByTestId('submit').waitFor();
  expect(phone.notices.size).toBe(0);
  moveTo(55.78);
  await server.calm();
  await submitSignIn(page, { login: 'dispatcher' });
  await expect.poll(reports).toEqual([55.75, 55.76, 55.77, 55.78]);
});

test('a photo and a file from the cellar reach the office once, though the app was ended in between', async ({
  signedInPage: page,
  phone,
  network,
  server,
  colleague,
}) => {
  // The notice that keeps the app alive needs a channel.
  await expect.poll(() => phone.notificationChannels.size).toBe(2);
  const conversation = '/issues/1261/history-events';
  await openInApp(page, conversation);
  await page.getByTestId('comment').locator('textarea').fill('Фильтр забит');
  await network.off();

  await page.getByTestId('attach').tap();
  await page.getByTestId('take-photo').tap();
  // Until then taps are held back, and nothing on the page tells so.
  await expect.poll(() => phone.isCameraOn).toBe(true);
  await page.locator('ion-loading').waitFor({ state: 'detached' });
  await page.getByTestId('shutter').tap();
  await page.getByTestId('accept-capture').tap();
  const gathered = page.locator('app-add-attachment-modal li');
  await expect(gathered).toContainText(['photo_']);
  const chooser = page.waitForEvent('filechooser');
  await page.getByTestId('choose-files').tap();
  const files = await chooser;
  expect(phone.notices.get('files')).toBe('Wexlon');
  await files.setFiles(FILE);
  await expect(gathered).toContainText(['photo_', FILE.name]);
  await page.getByTestId('add-files').tap();
  await page.getByTestId('send').tap();
  const waiting = page.getByTestId('queued-comment');
  await expect(waiting).toContainText(FILE.name);

  await phone.restartApp();
  await seeTickets(page);
  await openInApp(page, conversation);
  await expect(waiting).toContainText(FILE.name);
  await server.loseAnswer('issues/*/history_events/comments_additions');
  await network.on();
  await expect(waiting).toHaveCount(0);
  const { historyEvents } = await colleague.get<{ historyEvents: object[] }>('issues/1261/history_events');
  const attachments = [
    { fileName: expect.stringMatching(/^photo_.+jpg$/) },
    { fileName: FILE.name, size: 6 },
  ];
  expect(historyEvents).toMatchObject([{ content: 'Фильтр забит', attachments }]);
});

test('a tapped message opens its ticket above the list, and the phone’s button leads back, step by step, out of the app', async ({
  signedInPage: page,
  phone,
  server,
}) => {
  const told = async () => JSON.stringify(await server.requests());
  await expect.poll(told).toContain('"channel_id":"push"');
  // Without it Android shows the messages in a channel that the agent can't set.
  expect([...phone.notificationChannels.keys()]).toContain('push');

  const params = JSON.stringify({ content_type: 'issue', issue_id: 1261, event_type: 'comment_mention' });
  const data = {
    title: 'Заявка 1261',
    message: 'Новый комментарий',
    notId: '1',
    created_at: '1700000000',
    params,
  };
  const message = { title: data.title, body: data.message, data };
  const conversation = page.locator('page-history-events');
  const card = page.locator('app-issue-card-page');

  await phone.endApp();
  await phone.tapMessage(message);
  await conversation.getByTestId('attach').tap();
  const gathering = page.locator('app-add-attachment-modal');
  await gathering.waitFor();
  await phone.pressBack();
  await expect(gathering).toHaveCount(0);
  await phone.pressBack();
  await expect(conversation).toHaveCount(0);
  await phone.pressBack();
  await expect(card).toHaveCount(0);

  const form = await NewIssueForm.open(page);
  await form.write('title', 'Течёт кран');
  const question = page.getByRole('alertdialog');
  await phone.pressBack();
  await question.waitFor();
  await phone.pressBack();
  await expect(question).toHaveCount(0);
  await expect(form.field('title').locator('input, textarea')).toHaveValue('Течёт кран');
  await phone.pressBack();
  await question.getByRole('button', { name: 'Ок' }).tap();
  await expect(form.field('title')).toHaveCount(0);
  await phone.pressBack();
  await expect.poll(() => phone.isInFront).toBe(false);

  await phone.tapMessage(message);
  await expect(conversation).toBeVisible();
});
