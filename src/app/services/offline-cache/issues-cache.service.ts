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
 * The book of the tickets that the agent keeps for offline work: how far each is downloaded. Entries are
 * replaced, never changed, so whoever follows one ticket hears of that ticket only.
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

  /** The tickets marked for offline work. */
  readonly fullCache$: Observable<IssuesCache> = this.issuesCache$.pipe(
    map((book) => Object.fromEntries(entriesOf(book).filter(([, { cacheLevel }]) => isFull(cacheLevel)))),
  );

  get cache(): IssuesCache {
    return this.book$.value;
  }

  /** Loads the signed-in agent's book and stores it from then on. */
  async init(): Promise<void> {
    const { ended } = this.session;
    const key = `${ISSUES_CACHE_KEY}_${this.storeNames.of(this.currentUserProvider.user!.id)}`;
    this.storing?.unsubscribe();
    // Should the book be unreadable, the last agent's must not stand in for it.
    this.publish({});
    const stored = await this.preferencesService.get(key);
    if (ended.aborted) return;

    this.publish(readIssuesCache(stored));
    const writer = new LatestWriter((book: IssuesCache) => this.preferencesService.set(key, book));
    this.writer = writer;
    this.storing = this.issuesCache$.subscribe((book) => writer.write(book));
  }

  /** The stored book stays, for the agent's next sign-in. */
  async logout(): Promise<void> {
    this.storing?.unsubscribe();
    await this.writer?.settled();
  }

  /** The ticket's entry, again whenever it changes. */
  entry$(issueSequentialId: number): Observable<IssueCacheEntry | undefined> {
    return this.issuesCache$.pipe(
      map((book) => book[issueSequentialId]),
      distinctUntilChanged(),
    );
  }

  /** To be asked in a signal's computation. The many rows of a list do without a subscription each. */
  isFullCached(issueSequentialId: number): boolean {
    return isFull(this.book()[issueSequentialId]?.cacheLevel);
  }

  isFullCached$(issueSequentialId: number): Observable<boolean> {
    return this.entry$(issueSequentialId).pipe(
      map((entry) => isFull(entry?.cacheLevel)),
      distinctUntilChanged(),
    );
  }

  /** Marks the ticket for offline work. One that is marked already is downloaded anew. */
  addToFullCache(issueSequentialId: number): void {
    this.publish({ ...this.cache, [issueSequentialId]: freshEntry() });
  }

  /** Downloads a marked ticket anew, unless that is under way. */
  reloadIssue(issueSequentialId: number): void {
    const state = this.cache[issueSequentialId]?.state;
    if (state === CacheState.CACHED || state === CacheState.ERROR) this.addToFullCache(issueSequentialId);
  }

  /** Opened tickets are kept by the screens that load them; nothing is downloaded beyond that. */
  addToBasicCache(_issueSequentialId: number): void {}

  /** What is downloaded already stays on the device. */
  removeFromCache(issueSequentialId: number): void {
    const { [issueSequentialId]: removed, ...others } = this.cache;
    if (removed) this.publish(others);
  }

  clearCache(): void {
    this.publish({});
  }

  /** Without effect for a ticket that has been removed meanwhile. */
  updateIssue(issueSequentialId: number, patch: IssueCachePatch): void {
    const entry = this.cache[issueSequentialId];
    if (entry) this.publish({ ...this.cache, [issueSequentialId]: merged(entry, patch) });
  }

  private publish(book: IssuesCache): void {
    this.book$.next(book);
  }
}

const isFull = (level?: CacheLevel): boolean => level === CacheLevel.FULL;
