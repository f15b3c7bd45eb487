import { TestBed } from '@angular/core/testing';
import { DbService } from '@app/core/database/db.service';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import { EventsDbSource } from '@app/data/db-sources/events.db-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { CheckListItem } from '@app/models/check-list-item';
import type { IssueEvent, IssueWithEvents } from '@app/models/issue-with-events';
import { issueFake } from '@app/models/issue.fake';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssuesCacheService } from './issues-cache.service';
import { OldCopiesService } from './old-copies.service';

const DAY = 24 * 60 * 60_000;

it('keeps the newest notifications, and no ticket that was done long ago', async () => {
  const server = new ServerAndCopiesFake();
  server.providers.push({ provide: AsyncActionsQueue, useValue: { actionsList: [] } });
  await server.start();
  const feed = TestBed.inject(EventsDbSource);
  const events = Array.from({ length: 250 }, (_, i) => {
    const createdAt = new Date(i * DAY).toISOString();
    return { id: 1000 + i, issueId: i, createdAt } as IssueEvent;
  });
  feed.saveEvents(events);
  feed.saveIssuesWithEvents(
    events.map(
      (event) => ({ id: event.issueId, sequentialId: event.id, events: [event] }) as IssueWithEvents,
    ),
  );
  const db = TestBed.inject(DbService);
  db.saveIssue(issueFake(1, { completed_at: '2020-01-01T10:00:00+03:00' }));
  db.saveIssue(issueFake(2, { completed_at: null }));

  await TestBed.inject(OldCopiesService).clear();
  expect([feed.getIssueEvents(49), feed.getIssueEvents(50)]).toEqual([[], [events[50]]]);
  expect(feed.getIssuesWithEvents(20, {})).toMatchObject({ totalCount: 200, isLastPage: true });
  expect([db.getIssue(1), db.getIssue(2)?.id]).toEqual([undefined, issueFake(2).id]);
});

it('forgets check lists of tickets that are done and that nobody has needed for two months', async () => {
  const [DONE, OPEN, KEPT, WAITING, USED] = [1, 2, 3, 4, 5];
  const server = new ServerAndCopiesFake();
  server.providers.push({
    provide: AsyncActionsQueue,
    useValue: { actionsList: [{ value: { issueSequentialId: WAITING } }] },
  });
  await server.start();
  const lists = TestBed.inject(CheckListItemsDbSource);
  for (const number of [DONE, OPEN, KEPT, WAITING, USED]) {
    const completed_at = number === OPEN ? null : '2026-01-01T10:00:00+03:00';
    await TestBed.inject(IssuesDbSource).saveIssue(issueFake(number, { completed_at }));
    lists.saveCheckListItems(number, [{ id: number, issue_sequential_id: number } as CheckListItem]);
  }
  TestBed.inject(IssuesCacheService).addToFullCache(KEPT);

  const now = Date.now();
  const clock = vi.spyOn(Date, 'now').mockReturnValue(now + 30 * DAY);
  lists.isLoaded(USED);
  await TestBed.inject(OldCopiesService).clear();
  expect(lists.isLoaded(DONE)).toBe(true);
  clock.mockReturnValue(now + 100 * DAY);
  lists.isLoaded(USED);
  await TestBed.inject(OldCopiesService).clear();
  expect([DONE, OPEN, KEPT, WAITING, USED].filter((number) => lists.isLoaded(number))).toEqual([
    OPEN,
    KEPT,
    WAITING,
    USED,
  ]);
});
