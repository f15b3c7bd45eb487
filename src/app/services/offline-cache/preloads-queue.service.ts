import { inject, Injectable } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { afterPause } from '@kit/services/after-pause';
import { BehaviorSubject, merge, Subscription } from 'rxjs';
import { isExpired } from './cache-lifetime';
import {
  CacheState,
  entriesOf,
  type IssueCacheEntry,
  type IssueCachePatch,
  PRELOAD_COLLECTIONS,
  PreloadCollection,
} from './issue-cache-entry';
import { IssuesCacheService } from './issues-cache.service';
import { latestOf } from './latest-of';
import { type PreloadRequest, preloadRequest } from './preload-request';
import { type PreloadResult, PreloadResultCode } from './preload-result';
import { RequestsRunnerService } from './requests-runner.service';

const TICK_DELAY = 500;

/** Downloads the parts of the chosen tickets one after another while there is a network. */
@Injectable({ providedIn: 'root' })
export class PreloadsQueueService {
  private readonly issuesCacheService = inject(IssuesCacheService);
  private readonly requestsRunnerService = inject(RequestsRunnerService);
  private readonly networkService = inject(NetworkService);
  private readonly session = inject(SignedInSession);

  private readonly requests$ = new BehaviorSubject<readonly PreloadRequest[]>([]);
  private subscriptions = new Subscription();
  /** Entries whose downloads are in the queue. Since every change makes a new entry, each is handled once. */
  private followed = new WeakSet<IssueCacheEntry>();

  readonly requestsQueue$ = latestOf(this.requests$);

  get queue(): readonly PreloadRequest[] {
    return this.requests$.value;
  }

  /** Continues what the last session has not finished. */
  init(): void {
    this.logout();
    const { ended } = this.session;
    this.restoreInterrupted();
    this.subscriptions = new Subscription();
    this.subscriptions.add(this.issuesCacheService.issuesCache$.subscribe(() => this.followCache()));
    this.subscriptions.add(
      merge(this.networkService.isConnected$, this.requestsQueue$)
        .pipe(afterPause(TICK_DELAY))
        .subscribe(() => this.queueTick(ended)),
    );
  }

  logout(): void {
    this.subscriptions.unsubscribe();
    this.followed = new WeakSet();
    this.publish([]);
  }

  /** Downloads parts of a ticket again. */
  reloadCollections(issueSequentialId: number, collections: readonly PreloadCollection[]): void {
    const entry = this.issuesCacheService.cache[issueSequentialId];
    if (!entry) return;
    const queued: IssueCachePatch['collections'] = {};
    for (const name of collections) queued[name] = { state: CacheState.QUEUED };
    this.issuesCacheService.updateIssue(issueSequentialId, { collections: queued });
    this.append(collections.map((name) => preloadRequest(issueSequentialId, name, entry.cacheLevel)));
  }

  /**
   * Queues what the end of the app has interrupted: whole tickets, or single parts of saved ones. Tickets that were not
   * begun are queued by `followCache`.
   */
  private restoreInterrupted(): void {
    for (const [number, entry] of entriesOf(this.issuesCacheService.cache)) {
      const isLoading = entry.state === CacheState.LOADING;
      const missing = PRELOAD_COLLECTIONS.filter((name) => {
        const collection = entry.collections[name];
        return isUnfinished(collection.state) || (isLoading && isExpired(name, collection));
      });
      if (isLoading || (missing.length && entry.state !== CacheState.QUEUED)) {
        this.fetchCollections(number, entry, missing);
      }
    }
  }

  /** Runs at every change of the entries. */
  private followCache(): void {
    const { cache } = this.issuesCacheService;
    const wanted = this.queue.filter(
      ({ issueSequentialId, cacheLevel }) => cache[issueSequentialId]?.cacheLevel === cacheLevel,
    );
    if (wanted.length < this.queue.length) this.publish(wanted);

    for (const [number, entry] of entriesOf(cache)) {
      if (entry.state !== CacheState.QUEUED || this.followed.has(entry)) continue;
      this.followed.add(entry);
      const expired = PRELOAD_COLLECTIONS.filter((name) => isExpired(name, entry.collections[name]));
      this.fetchCollections(number, entry, expired);
    }
  }

  /** A ticket without a missing part is done. */
  private fetchCollections(
    issueSequentialId: number,
    { cacheLevel }: IssueCacheEntry,
    missing: readonly PreloadCollection[],
  ): void {
    if (!missing.length) {
      return this.issuesCacheService.updateIssue(issueSequentialId, { state: CacheState.CACHED });
    }
    const requested = this.queue
      .filter((request) => request.issueSequentialId === issueSequentialId)
      .map(({ collection }) => collection);
    this.append(
      missing
        .filter((name) => !requested.includes(name))
        .map((name) => preloadRequest(issueSequentialId, name, cacheLevel)),
    );
  }

  private queueTick(ended: AbortSignal): void {
    if (ended.aborted || !this.networkService.isConnected) return;
    const next = nextRequest(this.queue);
    if (next) void this.fetchCollection(next, ended);
  }

  private async fetchCollection(request: PreloadRequest, ended: AbortSignal): Promise<void> {
    const { issueSequentialId, collection } = request;
    this.replace({ ...request, state: 'loading' });
    this.issuesCacheService.updateIssue(issueSequentialId, {
      collections: { [collection]: { state: CacheState.LOADING } },
    });

    const result = await this.requestsRunnerService.runRequest(request, ended);
    // The ticket may have been removed meanwhile, and the next agent may have a ticket of the same number.
    if (ended.aborted || !this.queue.some(({ uuid }) => uuid === request.uuid)) return;
    if (result.code === PreloadResultCode.REPEAT) {
      return this.replace({ ...request, attempts: result.hasProgressed ? 0 : request.attempts + 1 });
    }
    this.publish(this.queue.filter(({ uuid }) => uuid !== request.uuid));
    this.keepResult(request, result);
  }

  private keepResult({ issueSequentialId, collection }: PreloadRequest, result: PreloadResult): void {
    const outcome =
      result.code === PreloadResultCode.ERROR
        ? { state: CacheState.ERROR }
        : { state: CacheState.CACHED, payload: result.collectionPayload };
    this.issuesCacheService.updateIssue(issueSequentialId, {
      collections: { [collection]: { ...outcome, result, lastDownloaded: Date.now() } },
    });
    this.actualizeIssueState(issueSequentialId);
  }

  private actualizeIssueState(issueSequentialId: number): void {
    const entry = this.issuesCacheService.cache[issueSequentialId];
    if (!entry) return;
    const states = Object.values(entry.collections).map(({ state }) => state);
    const isWaiting = this.queue.some((request) => request.issueSequentialId === issueSequentialId);
    const state = stateOf(states, isWaiting);
    if (state !== entry.state) this.issuesCacheService.updateIssue(issueSequentialId, { state });
  }

  private replace(request: PreloadRequest): void {
    this.publish(this.queue.map((other) => (other.uuid === request.uuid ? request : other)));
  }

  private append(requests: readonly PreloadRequest[]): void {
    if (requests.length) this.publish([...this.queue, ...requests]);
  }

  private publish(requests: readonly PreloadRequest[]): void {
    this.requests$.next(requests);
  }
}

const isOfDirectories = ({ collection }: PreloadRequest): boolean =>
  collection === PreloadCollection.DIRECTORIES;

/**
 * Directories can take minutes. They come last for a ticket and one at a time, while other tickets go on beside them.
 */
function nextRequest(queue: readonly PreloadRequest[]): PreloadRequest | undefined {
  const loading = queue.filter(({ state }) => state === 'loading');
  const isLoading = (ofDirectories: boolean) =>
    loading.some((request) => isOfDirectories(request) === ofDirectories);
  const isLastOfTicket = ({ issueSequentialId: ticket }: PreloadRequest) =>
    queue.filter(({ issueSequentialId }) => issueSequentialId === ticket).every(isOfDirectories);
  return queue.find((request) => {
    if (request.state !== 'queued') return false;
    return isOfDirectories(request) ? !isLoading(true) && isLastOfTicket(request) : !isLoading(false);
  });
}

const isUnfinished = (state: CacheState): boolean =>
  state === CacheState.QUEUED || state === CacheState.LOADING;

function stateOf(collections: readonly CacheState[], isWaiting: boolean): CacheState {
  if (isWaiting || collections.some(isUnfinished)) return CacheState.LOADING;
  return collections.includes(CacheState.ERROR) ? CacheState.ERROR : CacheState.CACHED;
}
