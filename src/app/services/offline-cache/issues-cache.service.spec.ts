import { TestBed } from '@angular/core/testing';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { issueFake } from '@app/models/issue.fake';
import { DevicePreferences } from '@device/preferences/device-preferences';
import { DevicePreferencesFake } from '@device/preferences/device-preferences.fake';
import { isCachedCollectionOutdated } from './is-cached-collection-outdated';
import { CacheState, type CollectionPayload, PreloadCollection } from './issue-cache-entry';
import { IssuesCacheService } from './issues-cache.service';

describe('IssuesCacheService', () => {
  let preferences: DevicePreferencesFake;
  let user: { id: number };
  let service: IssuesCacheService;

  const stored = () =>
    JSON.parse(preferences.values.get(`ISSUES_CACHE_${user.id}`) ?? 'null') as Record<number, object>;

  beforeEach(async () => {
    preferences = new DevicePreferencesFake();
    user = { id: 1 };
    TestBed.configureTestingModule({
      providers: [
        { provide: DevicePreferences, useValue: preferences },
        { provide: CurrentUserProvider, useValue: { user } },
      ],
    });
    service = TestBed.inject(IssuesCacheService);
    await service.init();
  });

  it('keeps a book for each agent, and stores none after the sign-out', async () => {
    service.addToFullCache(12);
    await service.logout();
    service.removeFromCache(12);
    expect(stored()[12]).toMatchObject({ cacheLevel: 'full', state: 'queued' });

    user.id = 2;
    await service.init();
    expect(service.cache).toEqual({});
    await service.logout();

    user.id = 1;
    await service.init();
    expect(service.cache[12]?.collections.directories).toEqual({ state: 'queued', lastDownloaded: 0 });
  });

  it('stores the last of many changes, also while a write takes long', async () => {
    const writes: (() => void)[] = [];
    const set = preferences.set.bind(preferences);
    preferences.set = async (key, value) => {
      await new Promise<void>((resolve) => writes.push(resolve));
      await set(key, value);
    };
    for (const number of [1, 2, 3]) {
      service.addToFullCache(number);
      await Promise.resolve();
      await Promise.resolve();
    }
    const done = service.logout();
    for (let write = 0; write < 2; write++) {
      writes[write]();
      await new Promise((resolve) => setTimeout(resolve));
    }
    await done;
    expect([writes.length, Object.keys(stored())]).toEqual([2, ['1', '2', '3']]);
  });

  it('takes over the books of earlier versions, and begins anew with an unreadable one', async () => {
    const issue = { state: 'cached', lastDownloaded: 5 };
    preferences.values.set(
      'ISSUES_CACHE_1',
      JSON.stringify({ 7: { cacheLevel: 'full', state: 'cached', collections: { issue } }, 8: 'odd' }),
    );
    await service.init();
    expect(Object.keys(service.cache)).toEqual(['7']);
    expect(service.cache[7]?.collections).toMatchObject({
      issue,
      statuses: { state: 'cached', lastDownloaded: 0 },
    });

    preferences.values.set('ISSUES_CACHE_1', '{"7":');
    await service.init();
    expect(service.cache).toEqual({});
  });

  it('tells the followers of a ticket of its changes only, and nobody of an older state after a newer one', () => {
    const seen: unknown[] = [];
    service.addToFullCache(7);
    service.issuesCache$.subscribe((book) => {
      if (book[7]?.state === CacheState.QUEUED) service.updateIssue(7, { state: CacheState.LOADING });
    });
    service.entry$(7).subscribe((entry) => seen.push(entry?.state));
    service.isFullCached$(7).subscribe((isFull) => seen.push(isFull));
    service.addToFullCache(8);
    service.reloadIssue(7);
    service.updateIssue(7, { state: CacheState.ERROR });
    service.reloadIssue(7);
    service.removeFromCache(7);
    service.updateIssue(7, { state: CacheState.CACHED });
    expect(seen).toEqual(['loading', true, 'error', 'loading', undefined, false]);
  });

  it.each<[PreloadCollection, CollectionPayload | undefined, number | undefined, boolean]>([
    [PreloadCollection.STATUSES, { actualStatusCode: 'opened' }, 0, false],
    [PreloadCollection.ASSIGNEES, { actualStatusCode: 'completed' }, 0, true],
    [PreloadCollection.STATUSES, undefined, 0, false],
    [PreloadCollection.TIME_ENTRIES, { actualSpentTimeTotal: 1.5 }, 1.499, false],
    [PreloadCollection.TIME_ENTRIES, { actualSpentTimeTotal: 0 }, 0, false],
    [PreloadCollection.TIME_ENTRIES, { actualSpentTimeTotal: 2 }, undefined, true],
    [PreloadCollection.ISSUE, { actualSpentTimeTotal: 2 }, 3, false],
  ])('finds a copy of "%s" with %o outdated for %s hours: %s', (collection, payload, hours, isOutdated) => {
    const copy = { state: CacheState.CACHED, lastDownloaded: 1, payload };
    const issue = { ...issueFake(7), spent_time_total: hours };
    expect(isCachedCollectionOutdated(collection, copy, issue)).toBe(isOutdated);
  });
});
