import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { StoreNames } from '@app/core/database/store-names';
import { PreferencesService } from '@app/core/preferences/preferences.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { BehaviorSubject, distinctUntilChanged, map, type Observable, type Subscription } from 'rxjs';
import {
  CacheLevel,
  CacheState,
  entriesOf,
  freshEntry,
  type IssueCacheEntry,
  type IssueCachePatch,
  type IssuesCache,
  merged,
} from './issue-cache-entry';
import { latestOf } from './latest-of';
import { LatestWriter } from '@app/core/shared/latest-writer';
import { readIssuesCache } from './stored-issues-cache';

const ISSUES_CACHE_KEY = 'ISSUES_CACHE';

/**
 * The tickets that the agent keeps for offline work, with the state of each download. An entry is replaced, never
 * changed in place, so those who follow one ticket hear only of that ticket.
 */
@Injectable({ providedIn: 'root' })
export class IssuesCacheService {
  private readonly preferencesService = inject(PreferencesService);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly storeNames = inject(StoreNames);
  private readonly session = inject(SignedInSession);

  private readonly book$ = new BehaviorSubject<IssuesCache>({});
  private readonly book = toSignal(this.book$, { requireSync: true });
  private writer?: LatestWriter<IssuesCache>;
  private storing?: Subscription;

  readonly issuesCache$ = latestOf(this.book$);

  /** The tickets that the agent has chosen for offline work. */
  readonly fullCache$: Observable<IssuesCache> = this.issuesCache$.pipe(
    map((book) => Object.fromEntries(entriesOf(book).filter(([, { cacheLevel }]) => isFull(cacheLevel)))),
  );

  get cache(): IssuesCache {
    return this.book$.value;
  }

  /** Loads the signed-in agent's entries, and stores every change from then on. */
  async init(): Promise<void> {
    const { ended } = this.session;
    const key = `${ISSUES_CACHE_KEY}_${this.storeNames.of(this.currentUserProvider.user!.id)}`;
    this.storing?.unsubscribe();
    // If the stored entries can't be read, the last agent's must not be shown instead.
    this.publish({});
    const stored = await this.preferencesService.get(key);
    if (ended.aborted) return;

    this.publish(readIssuesCache(stored));
    const writer = new LatestWriter((book: IssuesCache) => this.preferencesService.set(key, book));
    this.writer = writer;
    this.storing = this.issuesCache$.subscribe((book) => writer.write(book));
  }

  /** The stored entries stay for the agent's next sign-in. */
  async logout(): Promise<void> {
    this.storing?.unsubscribe();
    await this.writer?.settled();
  }

  /** The ticket's entry. Emits again when it changes. */
  entry$(issueSequentialId: number): Observable<IssueCacheEntry | undefined> {
    return this.issuesCache$.pipe(
      map((book) => book[issueSequentialId]),
      distinctUntilChanged(),
    );
  }

  /** Call it in a computed signal. The rows of a long list then need no subscriptions. */
  isFullCached(issueSequentialId: number): boolean {
    return isFull(this.book()[issueSequentialId]?.cacheLevel);
  }

  isFullCached$(issueSequentialId: number): Observable<boolean> {
    return this.entry$(issueSequentialId).pipe(
      map((entry) => isFull(entry?.cacheLevel)),
      distinctUntilChanged(),
    );
  }

  /** Chooses a ticket for offline work. A ticket that is chosen already is downloaded again. */
  addToFullCache(issueSequentialId: number): void {
    this.publish({ ...this.cache, [issueSequentialId]: freshEntry() });
  }

  /** Downloads a chosen ticket again, unless that is going on. */
  reloadIssue(issueSequentialId: number): void {
    const state = this.cache[issueSequentialId]?.state;
    if (state === CacheState.CACHED || state === CacheState.ERROR) this.addToFullCache(issueSequentialId);
  }

  /** Does nothing: screens store the tickets that they open, and nothing more is downloaded for these. */
  addToBasicCache(_issueSequentialId: number): void {}

  /** What was downloaded stays on the phone. */
  removeFromCache(issueSequentialId: number): void {
    const { [issueSequentialId]: removed, ...others } = this.cache;
    if (removed) this.publish(others);
  }

  clearCache(): void {
    this.publish({});
  }

  /** Does nothing when the ticket was removed meanwhile. */
  updateIssue(issueSequentialId: number, patch: IssueCachePatch): void {
    const entry = this.cache[issueSequentialId];
    if (entry) this.publish({ ...this.cache, [issueSequentialId]: merged(entry, patch) });
  }

  private publish(book: IssuesCache): void {
    this.book$.next(book);
  }
}

const isFull = (level?: CacheLevel): boolean => level === CacheLevel.FULL;
