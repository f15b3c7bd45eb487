import type { AssociationEntry, TwoLevelAssociationValue } from '@app/modals/association/association';
import type { CurrentUser } from '@app/models/current-user';
import type { IssueCreateFormValues } from './issue-create-form-values';

/** The employee and group of the new ticket. Both are missing when it is assigned to nobody. */
export type AssigneeChoice = Pick<IssueCreateFormValues, 'assignee' | 'group'>;

/** The ids of the picker's special entries. */
const NOBODY = '-1';
const NO_EMPLOYEE = -1;

const isNumber = ({ id }: AssociationEntry): boolean => typeof id === 'number';

/** Turns the picker's result into employee and group. */
export function fromPicker([group, employee]: TwoLevelAssociationValue): AssigneeChoice {
  const isNobody = group.id === '' || (group.id === NOBODY && employee.id === NO_EMPLOYEE);
  if (isNobody) return { assignee: undefined, group: undefined };
  return {
    group: isNumber(group) ? (group as AssigneeChoice['group']) : undefined,
    assignee: employee.id === NO_EMPLOYEE ? undefined : (employee as AssigneeChoice['assignee']),
  };
}

/** The group that the picker shows as chosen. Employees without a group stand in one whose id is null. */
export function toPickerGroup({ assignee, group }: AssigneeChoice, nobody: string): AssociationEntry {
  if (group) return group;
  return assignee ? { id: null } : { id: NOBODY, name: nobody };
}

/** The agent takes the ticket, in the chosen group if they belong to it. */
export function takenBy(user: CurrentUser, group: AssigneeChoice['group']): AssigneeChoice {
  const { id, sequential_id, name, avatar_url } = user;
  const [first] = (user.groups ?? []).filter(({ active }) => active).sort((a, b) => a.id - b.id);
  const isMember = group && user.group_ids.includes(group.id);
  return { assignee: { id, sequential_id, name, avatar_url }, group: isMember ? group : first };
}
