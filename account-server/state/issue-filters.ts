import type { Call } from '../http/routes';
import { type Fields, fields, fitsIds, flag, list, numbers, text } from '../http/values';
import type { Account } from './account';
import type { Issue } from './issues';
import { fitsInterval, fitsParameterFilter } from './parameter-filters';
import { visibleTo } from './visibility';

type Condition = (issue: Issue) => boolean;
type Read = (issue: Issue, account: Account) => unknown;
type Sortable = string | number | null | undefined;

/** What the filters that end in "_eq_any" compare, by their beginnings. */
const COMPARED: Record<string, Read> = {
  work_type_id: (issue) => issue.typeId,
  priority_id: (issue) => issue.priorityId,
  status_id: (issue) => issue.statusId,
  assignee_id: (issue) => issue.assigneeId,
  coexecutor_ids: (issue) => issue.coexecutors.map(({ userId }) => userId),
  assignee_id_or_coexecutors_id: (issue) => [
    issue.assigneeId,
    ...issue.coexecutors.map(({ userId }) => userId),
  ],
  observer_ids: (issue) => issue.observerIds,
  contact_observer_ids: (issue) => issue.contactObserverIds,
  author_id: (issue) => issue.authorId ?? issue.contactId,
  group_id: (issue) => issue.groupId,
  contact_id: (issue) => issue.contactId,
  company_id: (issue) => issue.companyId,
  company_category_id: (issue, account) => account.companies.withId(issue.companyId)?.categoryId,
  maintenance_entity_id: (issue) => issue.aimId,
  issue_equipments_equipment_id: (issue) => issue.equipmentIds,
};

const TIMES: Record<string, (issue: Issue) => string | null> = {
  deadline_at: (issue) => issue.deadlineAt,
  start_execution_until: (issue) => issue.startUntil,
  start_execution_until_for_sort: (issue) => issue.startUntil,
  created_at: (issue) => issue.createdAt,
  completed_at: (issue) => issue.completedAt,
  delay_to: (issue) => issue.delayedTo,
  planned_reaction_at: (issue) => issue.plannedReactionAt,
  reacted_at: (issue) => issue.reactedAt,
  repeat_at: (issue) => (issue.extras?.['repeat_at'] as string | undefined) ?? null,
  employees_updated_at: (issue) => issue.changedAt,
};

const isOpen: Condition = ({ completedAt }) => completedAt === null;

const FLAGS: Record<string, Condition> = {
  overdue: (issue) => isOpen(issue) && issue.deadlineAt !== null && Date.parse(issue.deadlineAt) < Date.now(),
  not_completed: isOpen,
  without_answer_true: ({ withoutAnswer }) => withoutAnswer,
};

const PARAMETER = 'parameters_';

/** The tickets that a list call asks for and its user may see, in the order that it asks for. */
export function chosenIssues({ account, user, query }: Call): Issue[] {
  const inverted = list(query['inverted_values']).map(text);
  const conditions = [...conditionsByFilter(account, fields(query['selected_filters']))].map(
    ([key, parts]): Condition =>
      (issue) =>
        parts.every((fits) => fits(issue)) !== inverted.includes(key),
  );
  const isVisible = visibleTo(account, user);
  return account.issues.rows
    .filter((issue) => isVisible(issue) && conditions.every((condition) => condition(issue)))
    .sort(orderOf(account, text(query['sort_by'])));
}

/** Both ends of a period belong to one filter: outside of it means before or after. */
function conditionsByFilter(account: Account, selected: Fields): Map<string, Condition[]> {
  const byFilter = new Map<string, Condition[]>();
  for (const [key, wanted] of Object.entries(selected)) {
    const filter = key.replace(/_[gl]teq$/, '');
    byFilter.set(filter, [...(byFilter.get(filter) ?? []), conditionFor(account, key, wanted)]);
  }
  return byFilter;
}

function conditionFor(account: Account, key: string, wanted: unknown): Condition {
  if (key === 'id') return ({ id }) => numbers(wanted).includes(id);
  if (key in FLAGS) return flag(wanted) ? FLAGS[key] : () => true;

  const [, name, comparison] = /^(.*?)(_eq_any|_gteq|_lteq|_eq)?$/.exec(key) ?? [];
  if (name in COMPARED) return (issue) => fitsIds(COMPARED[name](issue, account), wanted);
  if (name in TIMES) return (issue) => fitsInterval(account, TIMES[name](issue), comparison, text(wanted));
  if (!key.startsWith(PARAMETER)) return () => true;
  return ({ parameters }) => fitsParameterFilter(account, parameters, key.slice(PARAMETER.length), wanted);
}

function orderOf(account: Account, sortBy: string): (a: Issue, b: Issue) => number {
  const [name, direction] = (sortBy || 'created_at desc').split(' ');
  const names: Record<string, (issue: Issue) => Sortable> = {
    priority_position: (issue) => -(account.priorities.withId(issue.priorityId)?.position ?? 0),
    maintenance_entities_for_sort: (issue) => account.aims.withId(issue.aimId)?.name,
    assignee_for_sort: (issue) => account.employees.withId(issue.assigneeId)?.name,
    companies_for_sort: (issue) => account.companies.withId(issue.companyId)?.name,
  };
  const read = names[name] ?? TIMES[name] ?? TIMES['created_at'];
  const sign = direction === 'asc' ? 1 : -1;
  return (a, b) => compare(read(a), read(b), sign) || b.number - a.number;
}

/** Empty values come last in either direction. */
function compare(a: Sortable, b: Sortable, sign: number): number {
  if (a === b) return 0;
  if (a === null || a === undefined) return 1;
  if (b === null || b === undefined) return -1;
  return sign * (typeof a === 'number' ? a - Number(b) : String(a).localeCompare(String(b)));
}
