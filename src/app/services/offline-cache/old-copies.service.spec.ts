import { TestBed } from '@angular/core/testing';
import { DbService } from '@app/core/database/db.service';
import { CheckListItemsDbSource } from '@app/data/db-sources/check-list-items.db-source';
import { EventsDbSource } from '@app/data/db-sources/events.db-source';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import { IssuesDbSource, nestedIn } from '@app/data/db-sources/issues.db-source';
import { TimeEntriesDbSource } from '@app/data/db-sources/time-entries.db-source';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import type { CheckListItem } from '@app/models/check-list-item';
import type { HistoryEvent } from '@app/models/history-event';
import type { IssueEvent, IssueWithEvents } from '@app/models/issue-with-events';
import { issueFake } from '@app/models/issue.fake';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { IssuesCacheService } from './issues-cache.service';
import { OldCopiesService } from './old-copies.service';

const DAY = 24 * 60 * 60_000;
const comment: HistoryEvent = {
  id: 0,
  type: 'AddCommentEvent',
  content: 'Done',
  createdAt: '2026-01-01T10:00:00+03:00',
  isPublic: true,
};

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

it('forgets tickets that are done and that nobody has needed for two months, with all their lists', async () => {
  const [DONE, OPEN, KEPT, BELOW_KEPT, WAITING, USED, LISTED, OPENED] = [1, 2, 3, 4, 5, 6, 7, 8];
  const FORBIDDEN = 9;
  const ABOVE = { [DONE]: 50, [BELOW_KEPT]: KEPT, [LISTED]: 60 } as Record<number, number>;
  const all = [DONE, OPEN, KEPT, BELOW_KEPT, WAITING, USED, LISTED, OPENED];
  const server = new ServerAndCopiesFake();
  server.providers.push({
    provide: AsyncActionsQueue,
    useValue: { actionsList: [{ value: { issueSequentialId: WAITING } }] },
  });
  await server.start();
  const lists = TestBed.inject(CheckListItemsDbSource);
  const history = TestBed.inject(HistoryEventsDbSource);
  const timeEntries = TestBed.inject(TimeEntriesDbSource);
  const repository = TestBed.inject(IssuesRepository);
  for (const number of all) {
    const issue = issueFake(number, {
      completed_at: number === OPEN ? null : '2026-01-01T10:00:00+03:00',
      parent: ABOVE[number] ? { sequential_id: ABOVE[number] } : null,
    });
    await TestBed.inject(IssuesDbSource).saveIssues([issue], true, nestedIn(ABOVE[number]));
    await history.addHistoryEvents(number, [{ ...comment, id: number }]);
    await timeEntries.saveIssueTimeEntries(number, []);
    lists.saveCheckListItems(number, [{ id: number, issue_sequential_id: number } as CheckListItem]);
  }
  TestBed.inject(IssuesCacheService).addToFullCache(KEPT);
  await TestBed.inject(IssuesDbSource).saveIssue(issueFake(FORBIDDEN));
  await history.addHistoryEvents(FORBIDDEN, [{ ...comment, id: FORBIDDEN }]);
  await TestBed.inject(IssuesDbSource).removeIssue(FORBIDDEN);
  const stored = async () => {
    const [issues] = await TestBed.inject(IssuesDbSource).getIssuesWithCount({ order: { id: 'ASC' } });
    return issues.map(({ sequential_id }) => sequential_id);
  };

  const now = Date.now();
  const clock = vi.spyOn(Date, 'now').mockReturnValue(now + 30 * DAY);
  lists.isLoaded(USED);
  await TestBed.inject(OldCopiesService).clear();
  expect([await stored(), lists.isLoaded(DONE)]).toEqual([all, true]);

  clock.mockReturnValue(now + 100 * DAY);
  lists.isLoaded(USED);
  await server.offline(async () => {
    await repository.getNestedIssues(ABOVE[LISTED], 1);
    await repository.getIssue(OPENED);
  });
  await TestBed.inject(OldCopiesService).clear();
  expect(await stored()).toEqual(all.filter((number) => number !== DONE));
  expect([OPEN, KEPT, WAITING, USED].every((number) => lists.isLoaded(number))).toBe(true);
  // Nothing that belonged to it passes for an empty list.
  expect([
    lists.isLoaded(DONE),
    await history.getHistoryEvents(DONE),
    await history.getHistoryEvents(FORBIDDEN),
    await timeEntries.getIssueTimeEntries(DONE),
    (await server.offline(() => repository.getNestedIssues(ABOVE[DONE], 1))).value,
  ]).toEqual([false, undefined, undefined, undefined, undefined]);
  expect(await history.getHistoryEvents(KEPT)).toHaveLength(1);
});
