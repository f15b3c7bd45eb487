import type { CurrentUser } from '@app/models/current-user';
import { issueFake } from '@app/models/issue.fake';
import { type AssigneeAndGroup, fromPicker, takenBy, toPickerGroup } from './assignee-and-group';

const nobody = { id: '', name: 'Nobody' } as const;
const [group, employee, none] = [{ id: 3 }, { id: 4 }, { id: -1 }];

describe('The responsible in the status form', () => {
  it.each<[string, object, object, AssigneeAndGroup | undefined, unknown]>([
    ['no change', { id: '' }, none, undefined, ''],
    ['nobody', { id: '-1' }, none, { assignee: nobody }, '-1'],
    ['a group', group, none, { group }, 3],
    ['an employee of a group', group, employee, { group, assignee: employee }, 3],
    ['an employee without a group', { id: null }, employee, { assignee: employee }, null],
  ])('can be %s, which the picker then marks', (_, chosenGroup, chosenItem, value, marked) => {
    expect(fromPicker([chosenGroup, chosenItem], nobody)).toEqual(value);
    expect(toPickerGroup(value, nobody)?.id).toBe(marked);
  });

  it.each<[string, number[], number[], number | undefined]>([
    ["the ticket's group, where I belong to it", [9, 5], [9, 5], 9],
    ['my first active group otherwise', [8, 5], [8, 5], 5],
    ['no group, when none of mine is active', [9], [], undefined],
  ])('can be me with %s', (_, group_ids, active, expected) => {
    const groups = group_ids.map((id) => ({ id, active: active.includes(id) }));
    const user = { id: 1, name: 'Ann', group_ids, groups } as CurrentUser;
    const taken = takenBy(user, issueFake(7, { group_id: 9, group: { id: 9 } }));
    expect([taken.assignee?.id, taken.group?.id]).toEqual([1, expected]);
  });
});
