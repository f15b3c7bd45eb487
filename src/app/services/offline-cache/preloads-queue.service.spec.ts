import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DeviceNetwork } from '@device/network/device-network';
import { DeviceNetworkFake } from '@device/network/device-network.fake';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { TranslateService } from '@ngx-translate/core';
import { CacheState, PRELOAD_COLLECTIONS, PreloadCollection } from './issue-cache-entry';
import { IssuesCacheService } from './issues-cache.service';
import type { PreloadRequest } from './preload-request';
import { type PreloadResult, PreloadResultCode } from './preload-result';
import { PreloadsQueueService } from './preloads-queue.service';
import { RequestsRunnerService } from './requests-runner.service';

const MINUTE = 60_000;

/** Runs last until the test ends them, or a moment. */
class RunnerFake {
  readonly runs: string[] = [];
  results: Partial<Record<string, PreloadResult>> = {};
  hold?: Promise<unknown>;

  async runRequest({ issueSequentialId, collection }: PreloadRequest): Promise<PreloadResult> {
    const name = `${issueSequentialId} ${collection}`;
    this.runs.push(name);
    await this.hold;
    return this.results[name] ?? { code: PreloadResultCode.SUCCESS };
  }
}

describe('PreloadsQueueService', () => {
  let preferences: DevicePreferencesFake;
  let network: DeviceNetworkFake;
  let runner: RunnerFake;
  let book: IssuesCacheService;
  let queue: PreloadsQueueService;

  /** The app of agent 1 starts, with what the last one has left on the device. */
  async function startApp(): Promise<void> {
    [network, runner] = [new DeviceNetworkFake(), new RunnerFake()];
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        { provide: DevicePreferences, useValue: preferences },
        { provide: DeviceNetwork, useValue: network },
        { provide: RequestsRunnerService, useValue: runner },
        { provide: CurrentUserProvider, useValue: { user: { id: 1 } } },
        { provide: ToastsService, useValue: {} },
        { provide: TranslateService, useValue: {} },
      ],
    });
    book = TestBed.inject(IssuesCacheService);
    queue = TestBed.inject(PreloadsQueueService);
    await book.init();
    queue.init();
  }

  const runsOf = (...numbers: number[]) =>
    numbers.flatMap((number) => PRELOAD_COLLECTIONS.map((name) => `${number} ${name}`));
  const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

  beforeEach(async () => {
    vi.useFakeTimers();
    preferences = new DevicePreferencesFake();
    await startApp();
  });
  afterEach(() => {
    queue.logout();
    vi.useRealTimers();
  });

  it('downloads tickets in the order of their marking, one collection at a time, and by number after a restart', async () => {
    [7, 3, 5].forEach((number) => book.addToFullCache(number));
    await pass(499);
    expect(runner.runs).toEqual([]);
    await pass(1);
    expect([runner.runs, book.cache[7]?.state]).toEqual([['7 issue'], 'loading']);
    await pass(8 * 500);
    expect([runner.runs, book.cache[7]?.state]).toEqual([runsOf(7), 'cached']);

    await startApp();
    await pass(9 * 500);
    expect([runner.runs, book.cache[3]?.state, book.cache[5]?.state]).toEqual([
      runsOf(3),
      'cached',
      'queued',
    ]);
    await pass(9 * 500);
    expect([runner.runs, queue.queue]).toEqual([runsOf(3, 5), []]);
  });

  it('goes on with other tickets while a long directory comes, which the next ones wait for', async () => {
    let finish!: () => void;
    book.addToFullCache(7);
    await pass(8 * 500);
    runner.hold = new Promise<void>((resolve) => (finish = resolve));
    await pass(500);
    runner.hold = undefined;
    book.addToFullCache(3);
    await pass(MINUTE);
    expect(runner.runs).toEqual([...runsOf(7), ...runsOf(3).slice(0, -1)]);
    finish();
    await pass(500);
    expect([runner.runs.at(-1), book.cache[7]?.state]).toEqual(['3 directories', 'cached']);
  });

  it('goes on after a restart where it was cut off, also with single collections', async () => {
    book.addToFullCache(7);
    book.addToFullCache(8);
    await pass(18 * 500);
    book.addToFullCache(6);
    await pass(3 * 500);
    runner.hold = new Promise(() => undefined);
    await pass(500);
    queue.reloadCollections(8, [PreloadCollection.STATUSES]);
    await pass(0);

    await startApp();
    await pass(10 * MINUTE);
    expect(runner.runs).toEqual([...runsOf(6).slice(3), '8 statuses']);
    expect(Object.values(book.cache).map((entry) => entry?.state)).toEqual(Array(3).fill('cached'));
  });

  it('waits without a network, tries again when no server was reached, and goes on after a failure', async () => {
    const message = 'Refused';
    runner.results = {
      '7 issue': { code: PreloadResultCode.REPEAT },
      '7 services': { code: PreloadResultCode.ERROR, message },
    };
    network.switch(false);
    book.addToFullCache(7);
    await pass(MINUTE);
    expect(runner.runs).toEqual([]);

    network.switch(true);
    await pass(2 * 500);
    expect([runner.runs, queue.queue[0].attempts]).toEqual([['7 issue', '7 issue'], 2]);
    expect(book.cache[7]?.collections.issue).toEqual({ state: 'loading', lastDownloaded: 0 });

    runner.results['7 issue'] = { code: PreloadResultCode.SKIP };
    await pass(9 * 500);
    const { state, collections } = book.cache[7]!;
    expect([state, collections.issue.state]).toEqual(['error', 'cached']);
    expect(collections.services).toMatchObject({
      state: 'error',
      result: { message },
      lastDownloaded: Date.now() - 5 * 500,
    });
  });

  it('goes on at once though the phone’s clock is set back', async () => {
    book.addToFullCache(7);
    vi.setSystemTime(Date.now() - 3_600_000);
    await pass(500);
    expect(runner.runs).toEqual(['7 issue']);
  });

  it('loads single collections again beside what is cached', async () => {
    runner.results['7 statuses'] = {
      code: PreloadResultCode.SUCCESS,
      collectionPayload: { actualStatusCode: 'opened' },
    };
    book.addToFullCache(7);
    await pass(9 * 500);
    runner.results = {};
    queue.reloadCollections(7, [PreloadCollection.STATUSES, PreloadCollection.ASSIGNEES]);
    queue.reloadCollections(8, [PreloadCollection.STATUSES]);
    expect(book.cache[7]).toMatchObject({
      state: 'cached',
      collections: { statuses: { state: 'queued', payload: { actualStatusCode: 'opened' } } },
    });
    await pass(500);
    expect(book.cache[7]?.state).toBe('loading');
    await pass(500);
    expect([book.cache[7]?.state, book.cache[7]?.collections.statuses.payload]).toEqual([
      'cached',
      undefined,
    ]);
    expect(runner.runs.slice(9)).toEqual(['7 statuses', '7 assignees']);
  });

  it('drops the outcome of a run whose ticket was removed, even when it is back in the cache', async () => {
    let finish!: () => void;
    runner.hold = new Promise<void>((resolve) => (finish = resolve));
    book.addToFullCache(7);
    await pass(500);
    book.removeFromCache(7);
    expect(queue.queue).toEqual([]);
    network.switch(false);
    book.addToFullCache(7);
    finish();
    await pass(MINUTE);
    expect(book.cache[7]).toMatchObject({ state: 'queued', collections: { issue: { lastDownloaded: 0 } } });
  });

  it('writes nothing into the book of the next agent, who has a ticket of the same number', async () => {
    let finish!: () => void;
    runner.hold = new Promise<void>((resolve) => (finish = resolve));
    book.addToFullCache(7);
    await pass(500);

    TestBed.inject(SignedInSession).renew();
    await book.logout();
    queue.logout();
    await pass(MINUTE);
    const left = preferences.values.get('ISSUES_CACHE_1');

    TestBed.inject(CurrentUserProvider).user!.id = 2;
    await book.init();
    network.switch(false);
    queue.init();
    book.addToFullCache(7);
    finish();
    await pass(MINUTE);
    expect([runner.runs, book.cache[7]?.state]).toEqual([['7 issue'], CacheState.QUEUED]);
    expect(preferences.values.get('ISSUES_CACHE_1')).toBe(left);
  });
});
