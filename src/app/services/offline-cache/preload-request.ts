import type { CacheLevel, PreloadCollection } from './issue-cache-entry';

/** A waiting or running download of one part of a ticket. */
export interface PreloadRequest {
  readonly uuid: string;
  readonly issueSequentialId: number;
  readonly collection: PreloadCollection;
  readonly cacheLevel: CacheLevel;
  /** In milliseconds. */
  readonly requestedAt: number;
  readonly state: 'queued' | 'loading';
  /** How many tries reached no server. */
  readonly attempts: number;
}

export function preloadRequest(
  issueSequentialId: number,
  collection: PreloadCollection,
  cacheLevel: CacheLevel,
): PreloadRequest {
  return {
    uuid: crypto.randomUUID(),
    ...{ issueSequentialId, collection, cacheLevel },
    ...{ requestedAt: Date.now(), state: 'queued', attempts: 0 },
  };
}
