import type { Account } from './account';
import type { CheckListItem } from './issues';

export function newCheckListItem(
  account: Account,
  name: string,
  given: Partial<CheckListItem> = {},
): CheckListItem {
  return {
    id: account.ids.next(),
    kind: 'point',
    name,
    required: false,
    requiredFrom: [],
    requiredTo: [],
    visibleForClients: true,
    plannedHours: null,
    checked: false,
    checkedBy: null,
    checkedAt: null,
    result: null,
    options: [],
    parameters: [],
    children: [],
    ...given,
  };
}

/** Copies a point of a check list, with all its steps undone. */
export function freshCopy(account: Account, item: CheckListItem): CheckListItem {
  return newCheckListItem(account, item.name, {
    ...item,
    checked: false,
    checkedBy: null,
    checkedAt: null,
    result: null,
    id: account.ids.next(),
    options: item.options.map((option) => ({ ...option, id: account.ids.next() })),
    parameters: item.parameters.map((parameter) => ({ ...parameter, id: account.ids.next(), value: null })),
    children: item.children.map((child) => freshCopy(account, child)),
  });
}
