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

test('lists the tickets that fit a filter, and turned round the others', async ({ colleague }) => {
  const count = async (query: string) =>
    (await colleague.get<{ totalCount: number }>(`issues?${query}`)).totalCount;
  const idsOf = async (collection: string): Promise<string[]> => {
    const [entries] = await colleague.get<[{ id: number; items?: { id: number }[] }[]]>(
      `collections/${collection}`,
    );
    return entries.flatMap(({ id, items }) => items ?? [{ id }]).map(({ id }) => String(id));
  };
  const selected = (key: string, value: string) => `selected_filters[${key}]=${encodeURIComponent(value)}`;
  const of = async (key: string, collection: string): Promise<[string, string]> => {
    const ids = await idsOf(collection);
    return [
      key,
      ids
        .slice(0, Math.ceil(ids.length / 2))
        .map((id) => selected(`${key}][`, id))
        .join('&'),
    ];
  };
  const { type, contact_observers: watchers } = await colleague.get<{
    type: { id: number };
    contact_observers: { id: number }[];
  }>(`issues/${LANDMARKS.partner}`);
  const [day, week] = [24 * 3600_000, 7 * 24 * 3600_000];
  const written = (time: number) =>
    new Date(time).toISOString().slice(0, 16).replace(/-/g, '/').replace('T', ' ');
  const within = (key: string, from: number, to: number): [string, string] => [
    key,
    `${selected(`${key}_gteq`, written(Date.now() + from))}&${selected(`${key}_lteq`, written(Date.now() + to))}`,
  ];

  const asked = await Promise.all([
    of('priority_id_eq_any', 'priorities'),
    of('status_id_eq_any', 'issue_statuses'),
    of('assignee_id_eq_any', 'employees'),
    of('coexecutor_ids_eq_any', 'employees'),
    of('assignee_id_or_coexecutors_id_eq_any', 'employees'),
    of('observer_ids_eq_any', 'employees'),
    of('author_id_eq_any', 'contacts_grouped_by_companies'),
    of('group_id_eq_any', 'groups'),
    of('contact_id_eq_any', 'contacts_grouped_by_companies'),
    of('company_id_eq_any', 'companies'),
    of('company_category_id_eq_any', 'company_categories'),
    of('maintenance_entity_id_eq_any', 'maintenance_entities'),
    of('issue_equipments_equipment_id_eq_any', 'equipments_filter'),
  ]);
  const filters = [
    ...asked,
    within('deadline_at', -week, week),
    within('start_execution_until', -week, week),
    within('created_at', -day, 0),
    within('completed_at', -week, 0),
    within('delay_to', -week, 52 * week),
    within('planned_reaction_at', -week, week),
    within('reacted_at', -week, 0),
    within('repeat_at', 0, 2 * week),
    within('employees_updated_at', -day, 0),
    within('parameters_visit_day', -week, 52 * week),
    ['work_type_id_eq_any', selected('work_type_id_eq_any][', String(type.id))],
    ['contact_observer_ids_eq_any', selected('contact_observer_ids_eq_any][', String(watchers[0].id))],
    ['overdue', selected('overdue', '1')],
    ['not_completed', selected('not_completed', '1')],
    ['without_answer_true', selected('without_answer_true', '1')],
    ['parameters_payment', selected('parameters_payment][', 'Картой')],
    ['parameters_warranty', selected('parameters_warranty', 'true')],
    ['parameters_site_phone', selected('parameters_site_phone', '#null')],
  ];

  const all = await count('');
  for (const [key, query] of filters) {
    const [found, others] = await Promise.all([count(query), count(`${query}&inverted_values[]=${key}`)]);
    expect({ key, isSome: found > 0 && found < all, sum: found + others }).toEqual({
      key,
      isSome: true,
      sum: all,
    });
  }
});

test('finds equipment without a maker when that is asked for', async ({ colleague }) => {
  const [[kind]] = await colleague.get<[{ id: number }[]]>('collections/equipments/kinds');
  const [[company]] = await colleague.get<[{ id: number }[]]>('collections/companies');
  const made = await colleague.post<{ id: number }>('equipments', {
    equipment_kind_id: kind.id,
    inherited_data: { value: company.id },
  });
  const filter = 'mainFilters[equipment_manufacturer_id_eq_any][]=';
  const { records } = await colleague.get<{ records: { id: number }[] }>(`equipments?${filter}`);
  expect(records.map(({ id }) => id)).toEqual([made.id]);
});

test('keeps what a point of a check list holds until it is sent otherwise', async ({ colleague }) => {
  const items = `issues/${LANDMARKS.partner}/check_lists/items`;
  const parameters = (ids: number[] = []) =>
    ['string', 'files'].map((param_type, at) => ({ id: ids[at], param_type, name: param_type }));
  interface Point {
    id: number;
    string_parameter: { id: number; value: string | null };
    files_parameter: { id: number; value: { id: number }[] };
  }
  type Answer = { updatedItem: Point };
  const { updatedItem: made } = await colleague.post<Answer>(items, {
    name: 'Photo',
    parameters_attributes: parameters(),
  });
  const change = async (action_type: string, item_parameters: object) =>
    (await colleague.patch<Answer>(`${items}/${made.id}`, { action_type, item_parameters })).updatedItem;
  const held = ({ string_parameter, files_parameter }: Point) => [
    string_parameter.value,
    files_parameter.value.map(({ id }) => id),
  ];

  const [first, second] = [await colleague.upload('a.txt'), await colleague.upload('b.txt')];
  await change('check', { string: 'Dry', files: [first] });
  await change('uncheck', {});
  expect(held(await change('check', { files: [second, first] }))).toEqual(['Dry', [second, first]]);

  const ids = [made.string_parameter.id, made.files_parameter.id];
  const edited = await colleague.patch<Answer>(
    `issues/${LANDMARKS.partner}/check_lists/item_updates/${made.id}`,
    {
      name: 'Photos',
      parameters_attributes: parameters(ids),
    },
  );
  expect(held(edited.updatedItem)).toEqual(['Dry', [second, first]]);
});
