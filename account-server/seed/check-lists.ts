/*
 * Turns the steps of each trade's check list into items under a single header and stores them as a
 * template.
 */
import type { Account } from '../state/account';
import { newCheckListItem } from '../state/check-list';
import { TRADES } from './catalogue/trades';
import type { Say } from './text';

/** One template for each trade, in the group of the same name. */
export function seedCheckListTemplates(account: Account, say: Say): void {
  for (const { name, checkList } of TRADES) {
    // seedDefinitions must have added the groups with the same wording; without a match the
    // groupId is 0.
    const group = account.workTypeGroups.rows.find((row) => row.name === say(name));
    const steps = checkList.map((step) => newCheckListItem(account, say(step)));
    account.checkListTemplates.add({
      name: say(name),
      groupId: group?.id ?? 0,
      items: [
        newCheckListItem(account, say(['Порядок работ', 'Steps']), { kind: 'header', children: steps }),
      ],
    });
  }
}
