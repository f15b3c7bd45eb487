import { LANDMARKS } from '../account-server/seed/landmarks';
import type { Colleague } from './support/colleague';
import { expect, test } from './support/test';
import { TicketStatus } from './support/ticket-status';

const TICKET = LANDMARKS.repeated;
const DECLINED = 2;

interface Comment {
  content: string;
  attachments: { fileName: string }[];
}

async function comments(colleague: Colleague): Promise<Comment[]> {
  const path = `issues/${TICKET}/history_events`;
  return (await colleague.get<{ historyEvents: Comment[] }>(path)).historyEvents;
}

test('a status is changed from the header of its ticket', async ({ signedInPage: page, colleague }) => {
  const status = new TicketStatus(page);
  await status.show(TICKET);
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

test('what the server refuses comes back in the form as it was typed', async ({
  signedInPage: page,
  server,
  colleague,
}) => {
  const status = new TicketStatus(page);
  const errors = { validation_triggers_errors: { field_errors: { comment: ['Назовите причину'] } } };
  await server.refuse('issues/*/statuses', { errors }, { method: 'POST', times: 1 });
  await status.show(TICKET);
  await status.choose(DECLINED);
  await status.comment.fill('Не поеду');
  await status.submit();

  await status.header.locator('[data-state=error]').tap();
  const alert = page.locator('.ui-alert-modal', { hasText: 'Назовите причину' });
  await expect(alert).toBeVisible();
  await alert.getByText('Повторить', { exact: true }).tap();
  await expect(status.form).toContainText('Назовите причину');
  await expect(status.comment).toHaveValue('Не поеду');
  await status.comment.fill('Нет пропуска на объект');
  await status.submit();
  await expect(status.header.getByTestId('status-button')).toContainText('Отклонена');
  expect((await comments(colleague)).map(({ content }) => content)).toEqual(['Нет пропуска на объект']);
  expect(await server.applied()).toHaveLength(1);
});
