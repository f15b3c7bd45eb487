import { pageOf } from '../http/paging';
import type { Call } from '../http/routes';
import { flag, text } from '../http/values';
import type { Text } from '../seed/text';

/** The lists from which the app's pickers choose. */

export interface Entry {
  id: number | string | null;
  name: string;
  subtitle?: string;
  avatar_url?: string | null;
  state?: string;
}

export interface EntryGroup {
  id: number | string | null;
  name: string;
  items: Entry[];
}

const NOT_SPECIFIED: Text = ['[Не указано]', '[Not specified]'];
const GROUPS_SHOWN = 6;

const searchOf = ({ query }: Call): string => text(query['search']).trim().toLowerCase();

const isFirstPage = ({ query }: Call): boolean => ['', '1'].includes(text(query['page']));

/** The entry for "none", if the picker asks for it. */
function blankEntries(call: Call, id: string): Entry[] {
  const isWanted = flag(call.query['include_blank']) && isFirstPage(call) && !searchOf(call);
  return isWanted ? [{ id, name: call.account.say(NOT_SPECIFIED) }] : [];
}

export function entryPage(call: Call, entries: Entry[], blankId = ''): [Entry[], boolean] {
  const search = searchOf(call);
  const found = entries.filter(({ name, subtitle = '' }) =>
    `${name} ${subtitle}`.toLowerCase().includes(search),
  );
  const { rows, isLast } = pageOf(found, call.query);
  return [[...blankEntries(call, blankId), ...rows], isLast];
}

/**
 * A group that is found by its own name is complete; otherwise it holds the matching entries. It never stands on two
 * pages.
 */
export function groupPage(call: Call, groups: EntryGroup[], blankId = ''): [EntryGroup[], boolean] {
  const search = searchOf(call);
  const found = groups.flatMap((group) => {
    if (group.name.toLowerCase().includes(search)) return [group];
    const items = group.items.filter(({ name }) => name.toLowerCase().includes(search));
    return items.length ? [{ ...group, items }] : [];
  });
  const { rows, isLast } = pageOf(found, call.query, GROUPS_SHOWN);
  const blank = blankEntries(call, blankId).map((entry) => ({
    id: entry.id,
    name: entry.name,
    items: [entry],
  }));
  return [[...blank, ...rows], isLast];
}
