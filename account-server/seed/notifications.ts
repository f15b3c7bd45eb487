import moment from 'moment-timezone';
import type { Account } from '../state/account';
import type { Random } from './random';
import type { Say, Text } from './text';

const EVENTS: readonly { type: string; message: Text; executable?: boolean }[] = [
  { type: 'create_issue', message: ['Создана заявка', 'Ticket created'] },
  {
    type: 'assign_issue',
    message: ['Вы назначены ответственным', 'You are responsible now'],
    executable: true,
  },
  { type: 'add_employee_comment', message: ['Новый комментарий коллеги', "A colleague's comment"] },
  {
    type: 'add_contact_comment',
    message: ['Клиент написал комментарий', 'The client wrote a comment'],
    executable: true,
  },
  {
    type: 'comment_mention',
    message: ['Вас упомянули в комментарии', 'You were mentioned in a comment'],
    executable: true,
  },
  { type: 'add_attachment', message: ['Добавлен файл', 'A file was added'] },
  { type: 'change_status', message: ['Изменён статус', 'The status changed'] },
  { type: 'remind_about_deadline', message: ['Скоро срок заявки', 'The deadline is near'] },
  { type: 'rate_issue', message: ['Клиент оценил работу', 'The client rated the work'] },
];

const TICKETS = 28;

export function seedNotifications(account: Account, say: Say, random: Random): void {
  const [user] = account.employees.rows;
  const own = account.issues.rows.filter(({ assigneeId }) => assigneeId === user.id).slice(-TICKETS);
  own.reverse().forEach((issue, age) => {
    for (const [i, { type, message, executable }] of random.some(EVENTS, random.between(1, 7)).entries()) {
      account.notifications.push({
        id: account.ids.next(),
        userId: user.id,
        issueId: issue.id,
        type,
        message: say(message),
        read: age > 5 || random.chance(0.3),
        executionState: executable ? random.pick(['executable', 'completed'] as const) : undefined,
        createdAt: account.time(moment().subtract(age * 5 + i, 'hours')),
        payload: payloadOf(account, type, issue.deadlineAt),
      });
    }
  });
}

function payloadOf(account: Account, type: string, deadline: string | null): Record<string, unknown> {
  const [before, after] = [account.statusWithCode('accepted'), account.statusWithCode('in_progress')];
  if (type === 'rate_issue') return { rate: { value: 'good' } };
  if (type === 'remind_about_deadline') return { due_date: deadline ?? account.time() };
  if (type !== 'change_status') return {};
  return {
    status_was: before.name,
    status_was_color: before.color,
    status_now: after.name,
    status_now_color: after.color,
  };
}
