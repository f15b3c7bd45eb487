import type { PreloadResult } from './preload-result';

/** What a ticket consists of for offline work, in the order in which it is downloaded and listed. Stored. */
export enum PreloadCollection {
  ISSUE = 'issue',
  /** Comments and their files. */
  HISTORY_EVENTS = 'historyEvents',
  CHECKLISTS = 'checklists',
  SERVICES = 'services',
  TIME_ENTRIES = 'timeEntries',
  NESTED_ISSUES = 'nestedIssues',
  /** The forms that status changes ask for. */
  STATUSES = 'statuses',
  /** Whom those forms offer. */
  ASSIGNEES = 'assignees',
  /** From which the ticket's custom fields take their values. */
  DIRECTORIES = 'directories',
}

export const PRELOAD_COLLECTIONS: readonly PreloadCollection[] = Object.values(PreloadCollection);

/** Stored. */
export enum CacheLevel {
  /** Marked for offline work by the agent. */
  FULL = 'full',
  BASIC = 'basic',
}

/** Of a ticket or of one of its collections. Stored. */
export enum CacheState {
  QUEUED = 'queued',
  LOADING = 'loading',
  CACHED = 'cached',
  ERROR = 'error',
}

export interface CachedCollection {
  readonly state: CacheState;
  /** When the last download ended, well or badly, in epoch milliseconds. 0 means never. */
  readonly lastDownloaded: number;
  readonly result?: PreloadResult;
  /** What the ticket was like when the copy was made. */
  readonly payload?: CollectionPayload;
}

export interface CollectionPayload {
  /** Of the status forms and their assignees. */
  actualStatusCode?: string;
  /** Of the time entries, in hours. */
  actualSpentTimeTotal?: number | null;
}

export interface IssueCacheEntry {
  readonly cacheLevel: CacheLevel;
  readonly state: CacheState;
  readonly collections: Readonly<Record<PreloadCollection, CachedCollection>>;
}

/** By ticket number, ascending. */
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
