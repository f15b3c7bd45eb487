import type { CurrentUser } from '@app/models/current-user';
import type { Issue } from '@app/models/issue';
import type { OwnerReference } from '@app/models/reference';

type Relation = (user: CurrentUser, issue: Partial<Issue>) => boolean;
type Ids = readonly number[] | null | undefined;

const holds = (ids: Ids, id: number | null | undefined): boolean =>
  id != null && (ids?.includes(id) ?? false);
const meet = (some: Ids, others: Ids): boolean => some?.some((id) => holds(others, id)) ?? false;

const isInAssigneeGroup: Relation = (user, issue) => holds(user.group_ids, issue.group_id);

/** The relations that an employee can have to a ticket, by the codes that permissions use. */
const RELATIONS = new Map<string, Relation>([
  [
    'assignee',
    (user, { assignee_id, coexecutors }) =>
      assignee_id === user.id ||
      (coexecutors?.some((coexecutor) => coexecutor.user?.id === user.id) ?? false),
  ],
  ['contact', (user, issue) => issue.contact_id === user.id],
  ['author', (user, issue) => issue.author?.id === user.id],
  [
    'mentioned_in_comment',
    (user, issue) =>
      holds(issue.mentioned_users_ids, user.id) || meet(issue.mentioned_groups_ids, user.group_ids),
  ],
  ['assignee_group_participant', isInAssigneeGroup],
  [
    'assignee_group_only_participant',
    (user, issue) => issue.assignee_id == null && isInAssigneeGroup(user, issue),
  ],
  ['observer', (user, issue) => holds(issue.observers_ids, user.id)],
  ['observer_group_participant', (user, issue) => meet(issue.observer_groups_ids, user.group_ids)],
  ...relationsThrough('company', (issue) => issue.company),
  ...relationsThrough('maintenance_entity', (issue) => issue.maintenance_entity),
  ...relationsThrough('agreement', (issue) => issue.agreement),
]);

/** The relations that come from the ticket's company, service aim or contract. */
function relationsThrough(
  name: string,
  ownerOf: (issue: Partial<Issue>) => OwnerReference | null | undefined,
): [string, Relation][] {
  const through = (relation: (user: CurrentUser, owner: OwnerReference) => boolean): Relation => {
    return (user, issue) => {
      const owner = ownerOf(issue);
      return owner != null && relation(user, owner);
    };
  };
  return [
    [`${name}_assignee`, through((user, owner) => owner.default_assignee_id === user.id)],
    [
      `${name}_assignee_group_participant`,
      through((user, owner) => holds(user.group_ids, owner.default_assignee_group_id)),
    ],
    [`${name}_observer`, through((user, owner) => holds(owner.observers_ids, user.id))],
    [
      `${name}_observer_group_participant`,
      through((user, owner) => meet(owner.observer_group_ids, user.group_ids)),
    ],
  ];
}

/** False for a code that the app doesn't know. */
export function isRelated(code: string, user: CurrentUser, issue: Partial<Issue>): boolean {
  return RELATIONS.get(code)?.(user, issue) ?? false;
}
