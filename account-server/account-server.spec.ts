import { expect, test } from '../e2e/support/test';
import { LANDMARKS } from './seed/landmarks';

interface Ticket {
  id: number;
  sequential_id: number;
  comments_count: number;
  spent_time_total: number;
  status: { code: string };
  alreadyExecuted?: boolean;
  errors?: object;
}

test('disturbs requests as it is told', async ({ server, colleague }) => {
  await server.fail('issues', 500, undefined, { times: 1 });
  await expect(colleague.get('issues')).rejects.toThrow('500');
  await expect(colleague.get('issues')).resolves.toHaveProperty('totalCount');

  await server.answerOutOfOrder('issues/*');
  const order: number[] = [];
  const ask = (number: number) => colleague.get(`issues/${number}`).then(() => order.push(number));
  const first = ask(1001);
  await expect.poll(async () => (await server.requests()).at(-1)?.path).toBe('issues/1001');
  await Promise.all([first, ask(1002)]);
  expect(order).toEqual([1002, 1001]);

  await server.cut('issues/*', 'half');
  await expect(colleague.get('issues/1001')).rejects.toThrow();
});

test('carries a queued status change out once, however often it comes', async ({ server, colleague }) => {
  const path = `issues/${LANDMARKS.partner}`;
  const change = (uuid: string, more: object) =>
    colleague.post<Ticket>(`${path}/statuses`, {
      status: { status_id: 5, comment: 'Done', ...more, async_action_params: { uuid } },
    });
  const before = await colleague.get<Ticket>(path);

  // A refusal is not remembered, so the corrected change may come with the same uuid.
  expect(await change('one', {})).toHaveProperty('errors.validation_triggers_errors.field_errors.time_entry');
  const whole = {
    custom_parameters: { work_result: 'New pane' },
    time_entry: { formatted_spent_time: '1:30', logged_at: '2024/03/05 12:00' },
  };
  await server.loseAnswer(`${path}/statuses`);
  await expect(change('one', whole)).rejects.toThrow();
  expect(await change('one', whole)).toEqual({ alreadyExecuted: true });

  const after = await colleague.get<Ticket>(path);
  expect(after.status.code).toBe('completed');
  expect(after.comments_count).toBe(before.comments_count + 1);
  expect(after.spent_time_total).toBe(before.spent_time_total + 1.5);
  expect(await server.applied()).toHaveLength(1);
});

test('never lets an internal id pass for a number', async ({ colleague }) => {
  const { id, sequential_id: number } = await colleague.get<Ticket>(`issues/${LANDMARKS.parent}`);
  expect(id).not.toBe(number);
  await expect(colleague.get(`issues/${id}`)).rejects.toThrow('404');
});
