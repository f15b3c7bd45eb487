import type { DirectoryDownload, DirectoryPageQuery } from '@app/models/directory';
import type { TreeCollectionItem, TreePage } from '@app/models/tree-page';

export const newDownload = (code: string): DirectoryDownload => ({
  code,
  startedAt: Date.now(),
  items: [],
  missing: [{ page: 1 }],
});

/** Adds the page that was the next to load. */
export function withPage(
  { missing: [query, ...later], ...download }: DirectoryDownload,
  { collection, is_last_page }: TreePage,
): DirectoryDownload {
  const isLast = is_last_page || !collection.length;
  const following = isLast ? [] : [{ ...query, page: query.page + 1 }];
  const levels = newLevels(download.items, collection);
  return {
    ...download,
    items: [...download.items, ...collection],
    missing: [...following, ...later, ...levels],
  };
}

/** Each level is loaded once, even if entries lead back to it. */
function newLevels(
  known: readonly TreeCollectionItem[],
  added: readonly TreeCollectionItem[],
): DirectoryPageQuery[] {
  const isParent = ({ is_parent }: TreeCollectionItem) => is_parent === 't';
  const keyOf = ({ type, value }: TreeCollectionItem) => `${type} ${value}`;
  const knownKeys = new Set(known.filter(isParent).map(keyOf));
  const levels = new Map(added.filter(isParent).map((parent) => [keyOf(parent), parent]));
  return [...levels]
    .filter(([key]) => !knownKeys.has(key))
    .map(([, { type, value }]) => ({ page: 1, parent_id: value, parent_type: type }));
}
