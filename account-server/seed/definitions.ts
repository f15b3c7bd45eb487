/*
 * Writes the constants of catalogue/work.ts and the work types of the trades into the account,
 * turning each pair of texts into one string on the way. The order matters: work types and their
 * groups come before the parameters, because definition() looks up in the account which types a
 * parameter applies to. The tickets, check list templates and landmarks seeded elsewhere build on
 * these rows.
 */
import type { Account } from '../state/account';
import type { Directory, ParameterDefinition } from '../state/parameters';
import { TRADES } from './catalogue/trades';
import {
  AIM_PARAMETERS,
  DIRECTORIES,
  EQUIPMENT_PARAMETERS,
  ISSUE_PARAMETERS,
  type ParameterSeed,
  PRIORITIES,
  STATUSES,
  TIME_ENTRY_PARAMETERS,
} from './catalogue/work';
import type { Say, Text } from './text';

const INNER_WORK: readonly Text[] = [
  ['Обучение', 'Training'],
  ['Закупка', 'Purchasing'],
];

/** What the account's administrators have set up: kinds of work, statuses, custom fields. */
export function seedDefinitions(account: Account, say: Say): void {
  // The form is merged one level deep: accepted overrides only the assignee and keeps the other
  // three defaults.
  for (const { code, name, button, color, next, keepDeadline, commentRequired, form } of STATUSES) {
    account.statuses.add({
      code,
      name: say(name),
      buttonName: say(button),
      color,
      next,
      keepDeadline: keepDeadline ?? false,
      commentRequired: commentRequired ?? false,
      form: { parameters: [], attachments: 'hidden', timeEntry: 'hidden', assignee: 'hidden', ...form },
    });
  }
  PRIORITIES.forEach(({ name, color, hours }, position) =>
    account.priorities.add({ name: say(name), color, hours, position }),
  );
  // The trades go first, so that a parameter's trade index counts them in the order of TRADES; the
  // in-house group follows behind.
  for (const trade of TRADES) seedWorkTypes(account, say, trade.name, trade.workTypes, false);
  seedWorkTypes(account, say, ['Внутренние', 'In-house'], INNER_WORK, true);

  account.issueParameters.push(...ISSUE_PARAMETERS.map((seed) => definition(account, say, seed)));
  account.timeEntryParameters.push(...TIME_ENTRY_PARAMETERS.map((seed) => definition(account, say, seed)));
  account.equipmentParameters.push(...EQUIPMENT_PARAMETERS.map((seed) => definition(account, say, seed)));
  account.aimParameters.push(...AIM_PARAMETERS.map((seed) => definition(account, say, seed)));
  account.directories.push(...DIRECTORIES.map((seed) => directory(say, seed)));
}

function seedWorkTypes(
  account: Account,
  say: Say,
  group: Text,
  types: readonly Text[],
  inner: boolean,
): void {
  // Two records share one name here: the group that the work types are listed under, and the team
  // that each of those types points to with groupId.
  const { id: parentId } = account.workTypeGroups.add({ name: say(group) });
  const team = account.groups.add({ name: say(group) });
  for (const name of types) account.workTypes.add({ name: say(name), parentId, inner, groupId: team.id });
}

function definition(account: Account, say: Say, seed: ParameterSeed): ParameterDefinition {
  // An index into the groups, turned into an id. Without a trade the filter lets every work type
  // through, the in-house ones included; with one, only the types under that group remain.
  const trade = seed.trade === undefined ? undefined : account.workTypeGroups.rows[seed.trade].id;
  const types = account.workTypes.rows.filter(({ parentId }) => !trade || parentId === trade);
  return {
    code: seed.code,
    name: say(seed.name),
    fieldType: seed.fieldType,
    options: seed.options?.map(say) ?? [],
    required: seed.required ?? false,
    editable: seed.editable ?? true,
    directoryCode: seed.directoryCode,
    visibility: seed.visibility,
    typeIds: types.map(({ id }) => id),
  };
}

function directory(say: Say, { code, name, groups }: (typeof DIRECTORIES)[number]): Directory {
  // Runs on across the groups, so values are unique within the directory. In spare_parts, Filters
  // is 1 and its items 2 to 4, Gaskets is 5 with 6 and 7, and Hoses is 8 with 9 to 34.
  let value = 0;
  const entries = groups.flatMap(({ title, items }) => {
    // Kept apart from value, which moves on with each item while the children still need the
    // number of their group.
    const parentValue = ++value;
    const group = {
      value: parentValue,
      code: '',
      title: say(title),
      type: 'group' as const,
      parentValue: null,
    };
    const children = items.map((item) => {
      value++;
      return { value, code: `${code}_${value}`, title: say(item), type: 'item' as const, parentValue };
    });
    return [group, ...children];
  });
  return { code, name: say(name), entries };
}
