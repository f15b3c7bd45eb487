import { pageOf } from '../http/paging';
import { notFound } from '../http/refusal';
import type { Routes } from '../http/routes';
import { flag, number, text } from '../http/values';
import type { Text } from '../seed/text';
import type { Directory, DirectoryEntry } from '../state/parameters';

const NOT_SPECIFIED: Text = ['[Не указано]', '[Not specified]'];

function pathTo(directory: Directory, entry: DirectoryEntry): object[] {
  const parent = directory.entries.find(({ value }) => value === entry.parentValue);
  const { value, type, title } = entry;
  return [...(parent ? pathTo(directory, parent) : []), { id: value, type, name: title, title }];
}

const record = (directory: Directory, entry: DirectoryEntry) => ({
  value: entry.value,
  code: entry.code,
  title: entry.title,
  type: entry.type,
  is_parent: directory.entries.some(({ parentValue }) => parentValue === entry.value),
  fullpath: pathTo(directory, entry),
});

/** The lists from which custom fields take their values. */
export const directoryRoutes: Routes = {
  'GET directories/:code': ({ account, params, query }) => {
    const directory = account.directories.find(({ code }) => code === params['code']);
    if (!directory) throw notFound();

    const search = text(query['search']).toLowerCase();
    const parent = number(query['parent_id']) ?? null;
    const found = directory.entries.filter(({ title, parentValue }) =>
      search ? title.toLowerCase().includes(search) : parentValue === parent,
    );
    const { rows, page, isLast } = pageOf(found, query);
    const isStart = page === 1 && !search && parent === null;
    const blank = {
      value: '',
      code: '',
      type: 'blank',
      title: account.say(NOT_SPECIFIED),
      is_parent: false,
      fullpath: [],
    };
    return {
      collection: [
        ...(isStart && flag(query['include_blank']) ? [blank] : []),
        ...rows.map((entry) => record(directory, entry)),
      ],
      page,
      is_last_page: isLast,
    };
  },
};
