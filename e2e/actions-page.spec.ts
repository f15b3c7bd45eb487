import { ActionQueue } from './support/action-queue';
import { openMenu } from './support/menu';
import { expect, test } from './support/test';

// Builds for developers open again on the page where they were left.
test.use({ environment: 'staging' });

const COMMENTS = 'issues/*/history_events/comments_additions';
const ALL_SENT = 'Все действия синхронизированы';

test('what was done without a network waits through a restart and is sent once', async ({
  signedInPage: page,
  server,
  network,
}) => {
  const queue = new ActionQueue(page);
  await queue.loadTicket();
  await network.off();
  await queue.add('comment_create', '<p>Фильтр заменён,</p><p>давление в норме</p>');
  await queue.add('time_entry_create', 'Дорога');
  await queue.open();
  const comment = queue.row('Фильтр заменён, давление в норме');
  await expect(comment).toContainText('Ждёт отправки');
  await expect(queue.row('1 ч 30 мин')).toBeVisible();

  await page.reload();
  await openMenu(page);
  await page.getByTestId('menu').getByText('Очередь действий').tap();
  await expect(comment).toContainText('Ждёт отправки');
  await server.loseAnswer(COMMENTS);
  await network.on();
  await expect(page.getByText(ALL_SENT)).toBeVisible();
  expect((await server.applied()).map(({ path }) => path.split('/').at(-1)).sort()).toEqual([
    'comments_additions',
    'time_entries',
  ]);
});

test('a refused action says why, and can be sent again or given up', async ({
  signedInPage: page,
  server,
}) => {
  const queue = new ActionQueue(page);
  await queue.loadTicket();
  await server.fail(COMMENTS, 422, {}, { times: 1 });
  const errors = { validation_triggers_errors: { field_errors: { comment: ['Напишите, что сделано'] } } };
  await server.refuse('issues/*/statuses', { errors }, { method: 'POST' });
  await queue.add('comment_create', 'Жду запчасть');
  await queue.add('issue_status_change');
  await queue.open();

  const comment = queue.row('Жду запчасть');
  const status = queue.row('Статус:');
  await expect(comment).toContainText('Ошибка публикации комментария');
  await expect(status).toContainText('Комментарий: Напишите, что сделано');

  await queue.choose(comment, 'Отправить ещё раз');
  await expect(comment).toBeHidden();
  expect(await server.applied()).toHaveLength(1);

  await page.getByText('В очереди').tap();
  await expect(status).toBeHidden();
  await page.getByText('Ошибки', { exact: true }).tap();
  await status.getByText('Напишите, что сделано').tap();
  await page.locator('.ui-alert-modal').getByText('Удалить', { exact: true }).tap();
  await expect(page.getByText(ALL_SENT)).toBeVisible();
  expect(await server.applied()).toHaveLength(1);
});

test('an action given up while it is being sent makes way for the next one', async ({
  signedInPage: page,
  server,
}) => {
  const queue = new ActionQueue(page);
  await queue.loadTicket();
  await server.slow(COMMENTS, 60_000, { times: 1 });
  await queue.add('comment_create', 'Не та заявка');
  await queue.add('comment_create', 'Та самая');
  await queue.open();
  const comment = queue.row('Не та заявка');
  await expect(comment).toContainText('Отправляется');
  await expect(queue.row('Та самая')).toContainText('Ждёт отправки');

  await queue.choose(comment, 'Отменить отправку');
  await expect(page.getByText(ALL_SENT)).toBeVisible();
  const sent = (await server.applied()).map(({ body }) => (body as { content: string }).content);
  expect(sent).toContain('Та самая');
});
