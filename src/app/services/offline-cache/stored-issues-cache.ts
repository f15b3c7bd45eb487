import { isObject } from '@app/core/shared/is-object';
import { CacheState, eachCollection, type IssueCacheEntry, type IssuesCache } from './issue-cache-entry';

type StoredEntry = Omit<IssueCacheEntry, 'collections'> & {
  collections: Partial<IssueCacheEntry['collections']>;
};

/** An entry that can't be read is dropped, so that the ticket is downloaded again. */
export function readIssuesCache(stored: unknown): IssuesCache {
  if (!isObject(stored)) return {};
  const readable = Object.entries(stored).filter((item): item is [string, StoredEntry] => isEntry(item[1]));
  return Object.fromEntries(readable.map(([number, entry]) => [number, migrateCollections(entry)]));
}

/** Earlier versions knew fewer parts. The missing ones come with the ticket's next download. */
function migrateCollections(entry: StoredEntry): IssueCacheEntry {
  const missing = { state: CacheState.CACHED, lastDownloaded: 0 };
  return { ...entry, collections: eachCollection((collection) => entry.collections[collection] ?? missing) };
}

const isEntry = (value: unknown): value is StoredEntry => isObject(value) && isObject(value['collections']);
