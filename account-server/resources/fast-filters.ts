import type { Routes } from '../http/routes';
import { fields, type Fields, list } from '../http/values';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import type { Employee } from '../state/people';

/** The filter sets that stand as chips above the ticket list. */
function fastFilters(account: Account, user: Employee) {
  const filters: [Text, Fields][] = [
    [['Мои', 'Mine'], { assignee_id_eq_any: [user.id], not_completed: '1' }],
    [['Просроченные', 'Overdue'], { overdue: '1' }],
    [['В работе', 'In progress'], { status_id_eq_any: [account.statusWithCode('in_progress').id] }],
    [['Аварии', 'Emergencies'], { priority_id_eq_any: [account.priorities.rows[0].id], not_completed: '1' }],
  ];
  return filters.map(([title, value], i) => ({
    id: i + 1,
    title: account.say(title),
    value,
    inverted_values: [],
  }));
}

/** The same text for sets that find the same tickets. */
const contentOf = (filters: Fields): string =>
  Object.entries(filters)
    .filter(([, value]) => list(value).length)
    .map(([key, value]) => `${key}=${list(value).map(String).sort().join()}`)
    .sort()
    .join('&');

export const fastFilterRoutes: Routes = {
  'GET users/fast_filters': ({ account, user }) => fastFilters(account, user),
  'POST users/fast_filters/search': ({ account, user, body }) => {
    const wanted = contentOf(fields(body['filter_query']));
    return list(body['inverted_values']).length
      ? []
      : fastFilters(account, user).filter(({ value }) => contentOf(value) === wanted);
  },
};
