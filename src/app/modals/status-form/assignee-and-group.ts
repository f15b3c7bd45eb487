import type { AssociationEntry, TwoLevelAssociationValue } from '@app/modals/association/association';
import type { CurrentUser } from '@app/models/current-user';
import type { Issue } from '@app/models/issue';
import type { ChosenAssignee } from '@app/models/offline-actions/issue-status-change.async-action';

/** The new assignee and group of a ticket. An assignee with an empty id means "nobody". */
export interface AssigneeAndGroup {
  assignee?: ChosenAssignee;
  group?: ChosenAssignee | null;
}

/** The ids of the picker's special entries. */
const UNCHANGED = '';
const NOBODY = '-1';
const NO_EMPLOYEE = -1;

const isNumber = ({ id }: AssociationEntry): boolean => typeof id === 'number';

/** Turns the picker's result into assignee and group. Undefined means that they don't change. */
export function fromPicker(
  [group, employee]: TwoLevelAssociationValue,
  nobody: ChosenAssignee,
): AssigneeAndGroup | undefined {
  if (group.id === UNCHANGED) return undefined;
  if (group.id === NOBODY && employee.id === NO_EMPLOYEE) return { assignee: nobody };
  if (isNumber(group) && employee.id === NO_EMPLOYEE) return { group: group as ChosenAssignee };
  if (isNumber(group) && isNumber(employee)) {
    return { group: group as ChosenAssignee, assignee: employee as ChosenAssignee };
  }
  return { assignee: employee as ChosenAssignee };
}

/** The group that the picker shows as chosen. */
export function toPickerGroup(
  value: AssigneeAndGroup | undefined,
  nobody: ChosenAssignee,
): AssociationEntry | undefined {
  if (!value) return { id: UNCHANGED };
  if (value.group) return value.group;
  if (value.assignee?.id === '') return { id: NOBODY, name: nobody.name };
  return value.assignee ? { id: null } : undefined;
}

/** The agent takes the ticket, in the ticket's own group if they belong to it. */
export function takenBy(user: CurrentUser, issue: Issue): AssigneeAndGroup {
  const { id, name, avatar_url } = user;
  const [first] = (user.groups ?? []).filter(({ active }) => active).sort((a, b) => a.id - b.id);
  const isInGroup = issue.group_id != null && user.group_ids.includes(issue.group_id);
  return { assignee: { id, name, avatar_url }, group: (first && isInGroup ? issue.group : first) ?? null };
}
