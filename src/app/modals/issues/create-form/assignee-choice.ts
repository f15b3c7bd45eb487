import type { AssociationEntry, TwoLevelAssociationValue } from '@app/modals/association/association';
import type { CurrentUser } from '@app/models/current-user';
import type { IssueCreateFormValues } from './issue-create-form-values';

/** Who shall answer for the new ticket; neither when nobody does. */
export type AssigneeChoice = Pick<IssueCreateFormValues, 'assignee' | 'group'>;

/** The ids that the picker knows its special entries by. */
const NOBODY = '-1';
const NO_EMPLOYEE = -1;

const isNumber = ({ id }: AssociationEntry): boolean => typeof id === 'number';

/** Reads what the picker answered. */
export function fromPicker([group, employee]: TwoLevelAssociationValue): AssigneeChoice {
  const isNobody = group.id === '' || (group.id === NOBODY && employee.id === NO_EMPLOYEE);
  if (isNobody) return { assignee: undefined, group: undefined };
  return {
    group: isNumber(group) ? (group as AssigneeChoice['group']) : undefined,
    assignee: employee.id === NO_EMPLOYEE ? undefined : (employee as AssigneeChoice['assignee']),
  };
}

/** The group that the picker marks as chosen: employees without one stand in a group whose id is null. */
export function toPickerGroup({ assignee, group }: AssigneeChoice, nobody: string): AssociationEntry {
  if (group) return group;
  return assignee ? { id: null } : { id: NOBODY, name: nobody };
}

/** The agent stays in the chosen group where that is possible. */
export function takenBy(user: CurrentUser, group: AssigneeChoice['group']): AssigneeChoice {
  const { id, sequential_id, name, avatar_url } = user;
  const [first] = (user.groups ?? []).filter(({ active }) => active).sort((a, b) => a.id - b.id);
  const isMember = group && user.group_ids.includes(group.id);
  return { assignee: { id, sequential_id, name, avatar_url }, group: isMember ? group : first };
}
