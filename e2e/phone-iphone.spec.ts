import type { Page } from '@playwright/test';
import { QR_TOKENS } from '../account-server/seed/catalogue/access';
import { LANDMARKS } from '../account-server/seed/landmarks';
import { photo } from '../account-server/seed/photo';
import type { AccountServerControl } from './support/account-server-control';
import { attachPhoto } from './support/attach-photo';
import { openIssueCard } from './support/issue-card';
import { openMenu } from './support/menu';
import type { SavedTickets } from './support/offline-cache';
import { openInApp } from './support/open-in-app';
import type { Phone } from './support/phone/phone';
import { seeTickets } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ system: 'ios' });

const TICKET = LANDMARKS.checkList;
const PHOTO = 'IMG_1.png';
const HOME = { latitude: 55.75, longitude: 37.62 };

async function positions(server: AccountServerControl): Promise<object[]> {
  const requests = await server.requests();
  return requests.filter(({ path }) => path === 'users/geolocations').map(({ body }) => body as object);
}

function stateOfKept({ preferences }: Phone): string | undefined {
  const [, kept = '{}'] = [...preferences].find(([key]) => key.startsWith('ISSUES_CACHE_')) ?? [];
  return (JSON.parse(kept) as SavedTickets)[TICKET]?.state;
}

const question = (page: Page, name: string) => page.getByRole('alertdialog', { name, exact: true });

test.describe('a first start', () => {
  test.beforeEach(({ phone }) => {
    phone.permissions.notifications = 'prompt';
    phone.permissions.location = 'prompt';
  });

  test('by a link, of an agent who allows all: the office sees them on the way', async ({
    page,
    phone,
    server,
    network,
    accountServer,
  }) => {
    const { host } = new URL(accountServer.address);
    await phone.openLink(`wexlon://auth?token=${QR_TOKENS.valid}&domain=${host}`);
    await seeTickets(page);
    await question(page, 'У приложения нет доступа к геолокации в фоновом режиме').getByText('Перейти').tap();
    await expect.poll(() => positions(server)).toMatchObject([HOME]);
    expect(phone.permissions).toEqual({ notifications: 'granted', location: 'always' });

    phone.leaveApp();
    await network.off();
    phone.moveTo({ latitude: 55.76, longitude: 37.62 });
    await network.on();
    phone.moveTo({ latitude: 55.77, longitude: 37.62 });
    await expect
      .poll(() => positions(server))
      .toMatchObject([HOME, { latitude: 55.76 }, { latitude: 55.77 }]);
  });

  test('of an agent who refuses all: nobody asks again, until they change their mind', async ({
    signedInPage: page,
    phone,
    server,
  }) => {
    Object.assign(phone.answers, { notifications: 'denied', location: 'denied' });
    const refusal = question(page, 'У приложения нет доступа к геолокации');
    await refusal.getByText('Отмена').tap();
    await phone.restartApp();
    await seeTickets(page);
    await openMenu(page);
    await page.getByTestId('settings').tap();
    const tracking = page.getByTestId('geolocation');
    await expect(tracking).not.toBeChecked();
    await tracking.tap();
    await refusal.getByText('Перейти').tap();
    await expect.poll(() => phone.isInFront).toBe(false);
    phone.permissions.location = 'always';
    await phone.openApp();
    await tracking.tap();
    await expect.poll(() => positions(server)).toMatchObject([HOME]);
  });
});

test('a kept ticket and a comment from the cellar outlive an update, which moves all files', async ({
  signedInPage: page,
  phone,
  network,
  colleague,
}) => {
  const card = await openIssueCard(page, TICKET);
  await card.getByTestId('options').tap();
  await page.getByText('Сохранить для работы офлайн').tap();
  await expect.poll(() => stateOfKept(phone), { timeout: 60_000 }).toBe('cached');
  await network.off();
  await openInApp(page, `/issues/${TICKET}/history-events`);
  await page.getByTestId('comment').locator('textarea').fill('Витрина заменена');
  await attachPhoto(page, PHOTO);
  await page.getByTestId('send').tap();
  const waiting = page.getByTestId('queued-comment');
  await expect(waiting).toContainText(PHOTO);

  await phone.updateApp();
  await seeTickets(page);
  await openIssueCard(page, TICKET);
  await openInApp(page, `/issues/${TICKET}/history-events`);
  const picture = waiting.locator('img');
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0);
  await waiting.getByText(PHOTO).tap();
  await expect.poll(() => phone.openedFiles).toHaveLength(1);

  await network.on();
  await expect(waiting).toHaveCount(0);
  const { historyEvents } = await colleague.get<{ historyEvents: object[] }>(
    `issues/${TICKET}/history_events`,
  );
  const attachments = [{ fileName: PHOTO, size: photo(1).length }];
  expect(historyEvents).toMatchObject([{ content: 'Витрина заменена', attachments }]);
});

test('a message leads to its ticket, wherever the app is', async ({ signedInPage: page, phone, server }) => {
  await expect.poll(async () => JSON.stringify(await server.requests())).toContain('740F4707BEBCF74F');
  const about = (issue_id: number) => ({
    title: `Заявка ${issue_id}`,
    body: 'Новый комментарий',
    data: {
      notId: '1',
      created_at: '1700000000',
      params: JSON.stringify({ content_type: 'issue', issue_id }),
    },
  });
  const title = page.locator('app-issue-card-page').last().locator('h1');

  await phone.tapMessage(about(LANDMARKS.checkList));
  await expect(title).toHaveText('Плановое обслуживание холодильников');
  phone.leaveApp();
  await phone.tapMessage(about(LANDMARKS.longHistory));
  await expect(title).toHaveText('Касса зависает при возврате');
  await phone.endApp();
  await phone.tapMessage(about(LANDMARKS.parent));
  // The app listens after its first page.
  await expect(title).toHaveText('Открытие нового магазина', { timeout: 30_000 });
});
