import { Injectable } from '@angular/core';

export type ChangedCollection = 'statuses' | 'assignees' | 'timeEntries';

/** What the copies of tickets kept for offline work have to know of a sent action. */
@Injectable({ providedIn: 'root', useFactory: () => new NoCachedIssues() })
export abstract class CachedIssues {
  /** Loads collections of a cached ticket again. */
  abstract reloadCollections(issueNumber: number, collections: readonly ChangedCollection[]): void;
  /** The time entries of a cached ticket are complete up to this total, in hours. */
  abstract setSpentTime(issueNumber: number, hours: number): void;
}

class NoCachedIssues implements CachedIssues {
  reloadCollections(): void {}
  setSpentTime(): void {}
}
