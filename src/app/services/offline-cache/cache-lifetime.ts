import { type CachedCollection, PreloadCollection } from './issue-cache-entry';

/** For how long a download is not repeated when an interrupted ticket is resumed. */
const CACHE_LIFETIME_MINUTES: Record<PreloadCollection, number> = {
  [PreloadCollection.ISSUE]: 10,
  [PreloadCollection.HISTORY_EVENTS]: 2,
  [PreloadCollection.CHECKLISTS]: 10,
  [PreloadCollection.SERVICES]: 30,
  [PreloadCollection.TIME_ENTRIES]: 30,
  [PreloadCollection.NESTED_ISSUES]: 10,
  [PreloadCollection.STATUSES]: 5,
  [PreloadCollection.ASSIGNEES]: 10,
  [PreloadCollection.DIRECTORIES]: 60,
};

export function isExpired(
  collection: PreloadCollection,
  { lastDownloaded }: Pick<CachedCollection, 'lastDownloaded'>,
): boolean {
  return !lastDownloaded || Date.now() - lastDownloaded > CACHE_LIFETIME_MINUTES[collection] * 60_000;
}
