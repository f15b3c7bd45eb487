import { expect, test } from '../e2e/support/test';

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
