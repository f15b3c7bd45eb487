import type { PreloadResult } from './preload-result';

/**
 * The parts of a ticket that are kept for offline work, in the order in which they are downloaded and listed. The
 * values are stored.
 */
export enum PreloadCollection {
  ISSUE = 'issue',
  /** Comments and their files. */
  HISTORY_EVENTS = 'historyEvents',
  CHECKLISTS = 'checklists',
  SERVICES = 'services',
  TIME_ENTRIES = 'timeEntries',
  NESTED_ISSUES = 'nestedIssues',
  /** The forms for changing the status. */
  STATUSES = 'statuses',
  /** The people whom these forms offer. */
  ASSIGNEES = 'assignees',
  /** The values of the ticket's custom fields. */
  DIRECTORIES = 'directories',
}

export const PRELOAD_COLLECTIONS: readonly PreloadCollection[] = Object.values(PreloadCollection);

/** The values are stored. */
export enum CacheLevel {
  /** The agent has chosen the ticket for offline work. */
  FULL = 'full',
  BASIC = 'basic',
}

/** The state of a ticket or of one of its parts. The values are stored. */
export enum CacheState {
  QUEUED = 'queued',
  LOADING = 'loading',
  CACHED = 'cached',
  ERROR = 'error',
}

export interface CachedCollection {
  readonly state: CacheState;
  /** When the last download succeeded or failed, in epoch milliseconds. 0 means never. */
  readonly lastDownloaded: number;
  readonly result?: PreloadResult;
  /** The state of the ticket when the copy was made. */
  readonly payload?: CollectionPayload;
}

export interface CollectionPayload {
  /** Only for the status forms and their people. */
  actualStatusCode?: string;
  /** Only for the time entries, in hours. */
  actualSpentTimeTotal?: number | null;
}

export interface IssueCacheEntry {
  readonly cacheLevel: CacheLevel;
  readonly state: CacheState;
  readonly collections: Readonly<Record<PreloadCollection, CachedCollection>>;
}

/** The entries by ticket number, in ascending order. */
export type IssuesCache = Readonly<Partial<Record<number, IssueCacheEntry>>>;

export interface IssueCachePatch extends Partial<Omit<IssueCacheEntry, 'collections'>> {
  collections?: Partial<Record<PreloadCollection, Partial<CachedCollection>>>;
}

const NEVER_DOWNLOADED: CachedCollection = { state: CacheState.QUEUED, lastDownloaded: 0 };

export const freshEntry = (): IssueCacheEntry => ({
  cacheLevel: CacheLevel.FULL,
  state: CacheState.QUEUED,
  collections: eachCollection(() => NEVER_DOWNLOADED),
});

export function eachCollection(
  collectionFor: (collection: PreloadCollection) => CachedCollection,
): IssueCacheEntry['collections'] {
  return Object.fromEntries(
    PRELOAD_COLLECTIONS.map((collection) => [collection, collectionFor(collection)]),
  ) as IssueCacheEntry['collections'];
}

export function merged(
  entry: IssueCacheEntry,
  { collections = {}, ...fields }: IssueCachePatch,
): IssueCacheEntry {
  const merge = (name: PreloadCollection) => {
    const patch = collections[name];
    return patch ? { ...entry.collections[name], ...patch } : entry.collections[name];
  };
  return { ...entry, ...fields, collections: eachCollection(merge) };
}

/** The entries with their ticket numbers, ascending. */
export function entriesOf(cache: IssuesCache): [issueSequentialId: number, entry: IssueCacheEntry][] {
  return Object.entries(cache as Record<string, IssueCacheEntry>).map(([number, entry]) => [
    Number(number),
    entry,
  ]);
}
