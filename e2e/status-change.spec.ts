import { LANDMARKS } from '../account-server/seed/landmarks';
import { photo } from '../account-server/seed/photo';
import { CheckList } from './support/check-list';
import type { Colleague } from './support/colleague';
import { ActionQueue } from './support/action-queue';
import { allKept, marked, reopenWith } from './support/offline-cache';
import { openInApp } from './support/open-in-app';
import { seeTickets } from './support/sign-in';
import { expect, test } from './support/test';
import { TicketStatus } from './support/ticket-status';

const TICKET = LANDMARKS.repeated;
const [COMPLETED, DECLINED] = [0, 2];

interface Comment {
  content: string;
  attachments: { fileName: string }[];
}

async function comments(colleague: Colleague): Promise<Comment[]> {
  const path = `issues/${TICKET}/history_events`;
  return (await colleague.get<{ historyEvents: Comment[] }>(path)).historyEvents;
}

test('a status is changed from the header of its ticket', async ({ signedInPage: page, colleague }) => {
  const status = new TicketStatus(page, TICKET);
  await status.show();
  await status.choose(DECLINED);
  await status.submit();
  await expect(status.form).toContainText('Заполните это поле');
  await status.comment.fill('Генератор на гарантии,\nремонтирует поставщик');
  await status.submit();
  await expect(status.header).toContainText('Отклонена');
  await expect(status.header.getByTestId('queued-status')).toHaveCount(0);
  expect(await comments(colleague)).toMatchObject([
    { content: 'Генератор на гарантии,<br>ремонтирует поставщик' },
  ]);
});

test('what the server refuses comes back as it was typed, and what it answers nonsense to is sent again', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const status = new TicketStatus(page, TICKET);
  const errors = { validation_triggers_errors: { field_errors: { comment: ['Назовите причину'] } } };
  await server.refuse('issues/*/statuses', { errors }, { method: 'POST', times: 1 });
  await status.show();
  await status.choose(DECLINED);
  await status.comment.fill('Не поеду, если U<Umin');
  await status.submit();

  await status.header.locator('[data-state=error]').tap();
  const alert = page.locator('.ui-alert-modal', { hasText: 'Назовите причину' });
  await expect(alert).toBeVisible();
  await alert.getByText('Повторить', { exact: true }).tap();
  await expect(status.form).toContainText('Назовите причину');
  await expect(status.comment).toHaveValue('Не поеду, если U<Umin');
  await status.comment.fill('Нет пропуска на объект');
  await server.nonsense('issues/*/statuses', undefined, { method: 'POST', times: 1 });
  await status.submit();
  // Until it has gone the header shows the former failure.
  await expect(status.form).toHaveCount(0);

  await status.header.locator('[data-state=error]').tap();
  await expect(alert).toHaveCount(0);
  const unknown = page.locator('.ui-alert-modal', { hasText: 'Неизвестная ошибка' });
  await unknown.getByText('Повторить', { exact: true }).tap();
  await expect(status.header.getByTestId('status-button')).toContainText('Отклонена');
  expect((await comments(colleague)).map(({ content }) => content)).toEqual(['Нет пропуска на объект']);
  expect(await server.applied()).toHaveLength(1);
});

test('work that is finished in a cellar reaches the office once, with its photo and its time', async ({
  signedInPage: page,
  server,
  network,
  colleague,
}) => {
  await reopenWith(page, { [TICKET]: marked });
  await allKept(page);
  const status = new TicketStatus(page, TICKET);
  await status.show();
  await network.off();
  await status.choose(COMPLETED);
  await status.enterTime('45');
  await status.comment.fill('Генератор запускается');
  await status.attach({ name: 'IMG_1.png', mimeType: 'image/png', buffer: photo(1) });
  await status.fillParameter('Что сделано', 'Заменил свечу');
  await status.submit();
  await expect(status.header.getByTestId('queued-status')).toContainText('Выполнена');

  const queue = new ActionQueue(page);
  await queue.open();
  await expect(queue.row('Выполнена')).toContainText('Ждёт отправки');
  await openInApp(page, '/issues');
  await page.goto('/');
  await seeTickets(page);
  await server.loseAnswer('issues/*/statuses', { method: 'POST', times: 1 });
  await network.on();
  await expect.poll(async () => (await server.applied()).length).toBe(1);
  await status.show();
  await expect(status.header.getByTestId('status-button')).toContainText('Выполнена');

  expect(await comments(colleague)).toMatchObject([
    { content: 'Генератор запускается', attachments: [{ fileName: 'IMG_1.png' }] },
  ]);
  expect(await colleague.get(`issues/${TICKET}/time_entries`)).toMatchObject([{ spent_time: 0.75 }]);
  expect(await server.applied()).toHaveLength(1);
});

test('a status waits for the point before it, whose photo the network does not let through', async ({
  signedInPage: page,
  server,
  network,
}) => {
  const checkList = new CheckList(page, LANDMARKS.checkList);
  await server.cut('temp_attachments', 'before');
  await checkList.open();
  // Without this one the server opens no form.
  await checkList.box('Предупредить управляющего').tap();
  await checkList.enter('Сфотографировать испаритель', (form) => checkList.attachPhoto(form, 'IMG_1.png'));
  await expect(checkList.list.locator('[data-state=paused]')).toBeVisible();

  const status = new TicketStatus(page, LANDMARKS.checkList);
  await status.show();
  await status.choose(DECLINED);
  await status.comment.fill('Нет запчастей');
  await status.submit();
  // Longer than the queue takes to send what may go.
  await page.waitForTimeout(2000);
  await expect(status.header.locator('[data-state=queued]')).toBeVisible();

  await server.calm();
  await network.off();
  await network.on();
  const applied = async () => (await server.applied()).map(({ path }) => path.split('/')[2]);
  await expect.poll(applied).toEqual(['check_lists', 'check_lists', 'statuses']);
});

test('a change that is edited on its way is carried out once, and the agent knows which', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const status = new TicketStatus(page, TICKET);
  await server.slow('issues/*/statuses', 600_000, { method: 'POST', times: 1 });
  await status.show();
  await status.choose(DECLINED);
  await status.comment.fill('Нет доступа');
  await status.submit();
  await status.header.locator('[data-state=in_progress]').tap();
  await page.locator('app-actions-popover').getByText('Изменить').tap();
  await expect(status.comment).toHaveValue('Нет доступа');
  await status.comment.fill('Нет доступа до пятницы');
  await server.calm();
  await expect.poll(async () => (await server.applied()).length).toBe(1);
  await status.submit();

  await status.header.locator('[data-state=error]').tap();
  await expect(page.locator('.ui-alert-modal', { hasText: 'отправлена прежняя версия' })).toBeVisible();
  expect((await comments(colleague)).map(({ content }) => content)).toEqual(['Нет доступа']);
});
