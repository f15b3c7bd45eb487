import { TestBed } from '@angular/core/testing';
import { SeenRecords } from '@app/core/records/seen-records';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { RecordChanges } from '@app/core/records/record-changes';
import { CheckListItemsApiSource } from '@app/data/api-sources/check-list-items.api-source';
import { HistoryEventsApiSource } from '@app/data/api-sources/history-events.api-source';
import { TimeEntriesApiSource } from '@app/data/api-sources/time-entries.api-source';
import type { TimeEntry } from '@app/models/time-entry';
import type { CheckListItem } from '@app/models/check-list-item';
import type { HistoryEvent } from '@app/models/history-event';
import { issueFake } from '@app/models/issue.fake';
import { firstValueFrom } from 'rxjs';
import { CheckListItemsRepository } from './check-list-items.repository';
import { HistoryEventsRepository } from './history-events.repository';
import { IssuesRepository } from './issues.repository';
import type { LiveTicketCollections } from './live-ticket-collections';
import { ServerAndCopiesFake } from './server-and-copies.fake';
import { TimeEntriesRepository } from './time-entries.repository';

const point = (id: number, fields: Partial<CheckListItem> = {}): CheckListItem => ({
  id,
  issue_sequential_id: 7,
  position: id,
  item_type: 'point',
  checked: false,
  ...fields,
});
const event = (id: number, fields: Partial<HistoryEvent> = {}): HistoryEvent => ({
  id,
  type: 'AddCommentEvent',
  content: '',
  createdAt: new Date(Date.UTC(2026, 0, 1, 0, id)).toISOString(),
  isPublic: true,
  ...fields,
});

describe('live collections of a ticket', () => {
  let world: ServerAndCopiesFake;

  const live = <State extends object>(repository: LiveTicketCollections<State>) =>
    firstValueFrom(repository.collectionChangedObservables$.get(7)!);

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    await world.start();
  });

  it('begin anew for every screen, without cutting off the one below, and end with the session', async () => {
    const repository = TestBed.inject(TimeEntriesRepository);
    const shown: number[] = [];
    repository.updateIssueSpentTimeTotal(7, 1);
    repository.initializeCollectionForIssue(7);
    repository.collectionChangedObservables$
      .get(7)!
      .subscribe(({ spentTimeTotal }) => shown.push(spentTimeTotal));
    repository.updateIssueSpentTimeTotal(7, 2);
    repository.initializeCollectionForIssue(7);
    repository.updateIssueSpentTimeTotal(7, 3);
    expect(shown).toEqual([0, 2, 0, 3]);

    TestBed.inject(SignedInSession).renew();
    expect(repository.collectionChangedObservables$.has(7)).toBe(false);
  });

  describe('check list', () => {
    let repository: CheckListItemsRepository;
    const checked = point(3, { checked: true, completion_result: 'failed' });
    const storedIds = async () =>
      (await world.offline(() => repository.getCheckListItems(7)))?.map(({ id }) => id);

    beforeEach(async () => {
      repository = TestBed.inject(CheckListItemsRepository);
      repository.initializeCollectionForIssue(7);
      world.answer = [
        point(1, { item_type: 'header', children: [point(2, { checked: true }), point(3)] }),
        point(4),
      ];
      await repository.getCheckListItems(7);
    });

    it('shows and stores a checked point wherever it stands', async () => {
      expect((await live(repository)).progress).toEqual({ checked: 1, failed: 0, total: 3 });
      world.answer = { updatedItem: checked };
      await repository.performCheckListItem(7, 3, {});
      expect((await live(repository)).progress).toEqual({ checked: 2, failed: 1, total: 3 });
      world.answer = { errors: ['Taken'], updatedItem: point(3) };
      await repository.updateCheckListItem(7, 3, {});
      expect((await world.offline(() => repository.getCheckListItems(7)))?.[0].children?.[1]).toEqual(
        checked,
      );
      expect((await world.offline(() => repository.getCheckListItem(7, 3))).value).toEqual(checked);
      expect(repository.updateItemState(point(4, { checked: true }))[1].checked).toBe(true);
      expect(await live(repository)).toMatchObject({ showsStoredCopy: true });
      world.answer = [];
      await repository.getCheckListItems(7);
      expect(await live(repository)).toMatchObject({ collection: [], showsStoredCopy: false });
    });

    it('stays with what was done to a point while an older list was on its way', async () => {
      let arrive!: () => void;
      const list = [point(1, { item_type: 'header', children: [point(3)] }), point(4)];
      const arrival = new Promise<void>((resolve) => (arrive = resolve));
      const apiSource = TestBed.inject(CheckListItemsApiSource);
      vi.spyOn(apiSource, 'getCheckListItems').mockReturnValue(arrival.then(() => list));
      vi.spyOn(apiSource, 'editCheckListItem').mockReturnValue(arrival.then(() => point(3)));
      const older = Promise.all([repository.getCheckListItems(7), repository.editCheckListItem(7, 3)]);
      const { moment } = TestBed.inject(RecordChanges);
      world.answer = { updatedItem: checked };
      await repository.performCheckListItem(7, 3, {});
      world.answer = { status: 'success' };
      await repository.destroyCheckListItem(7, 4);
      arrive();
      await older;
      const items = (await live(repository)).collection;
      expect([items[0].children?.[0], items.length]).toMatchObject([checked, 1]);
      expect(repository.withNewerItems(list, moment)).toMatchObject(items);
    });

    it('keeps a stored item until the server has deleted it', async () => {
      world.isFailing = true;
      await repository.destroyCheckListItem(7, 4);
      world.isFailing = false;
      world.answer = { errors: 'Not allowed' };
      expect(await repository.duplicateCheckListItem(7, 4)).toMatchObject({ kind: 'refused' });
      await repository.destroyCheckListItem(7, 4);
      expect(await storedIds()).toEqual([1, 4]);
      world.answer = { status: 'success' };
      await repository.destroyCheckListItem(7, 4);
      expect((await live(repository)).collection).toHaveLength(1);
      expect(await storedIds()).toEqual([1]);
    });
  });

  describe('history', () => {
    let repository: HistoryEventsRepository;
    const ids = async () => (await live(repository)).collection.map(({ id }) => id);
    const page = (events: HistoryEvent[], fromDate?: string) => ({
      historyEvents: events,
      isLastPage: !fromDate,
      fromDate,
    });
    const send = (comment: HistoryEvent, fields = {}) => {
      world.answer = { historyEvent: comment, ...fields };
      return repository.addComment(7, {});
    };

    beforeEach(() => {
      repository = TestBed.inject(HistoryEventsRepository);
      repository.initializeCollectionForIssue(7);
    });

    it('loads page after page, whatever the store can hold of them', async () => {
      world.answer = page([event(5, { type: 'ChangeStatusEvent' }), event(4)], 'older');
      await Promise.all([repository.loadHistoryEvents(7), repository.loadHistoryEvents(7)]);
      // The server may begin with the last event that it sent before.
      world.answer = page([event(4), event(3)]);
      // The second of two answers for one page comes too late.
      await Promise.all([repository.loadHistoryEvents(7), repository.loadHistoryEvents(7)]);
      expect(await live(repository)).toMatchObject({ isLastPage: true });
      expect(await ids()).toEqual([5, 4, 3]);
      expect(world.requests.at(-1)?.params).toEqual({
        filters: { contain_files: false },
        from_date: 'older',
      });

      world.answer = page([event(6)], 'older');
      await repository.refreshEvents(7);
      expect(await ids()).toEqual([6]);
      await world.offline(() => repository.loadHistoryEvents(7));
      expect(await ids()).toEqual([6, 4, 3]);
    });

    it('takes an answer without the list for a failure, not for an empty history', async () => {
      world.answer = { isLastPage: false };
      expect(await repository.loadHistoryEvents(7)).toBe(false);
      world.answer = { historyEvents: null, isLastPage: true };
      expect(await repository.loadHistoryEvents(7)).toBe(true);
      expect(world.errors).toEqual([]);
    });

    it('opens with what is known of it, until the server answers anew', async () => {
      const opened = async (number: number) => {
        const { collection, isLastPage } = await firstValueFrom(repository.openHistory(number));
        return [collection.map(({ id }) => id), isLastPage];
      };
      world.answer = page([event(2), event(1)]);
      await repository.loadAhead(8);
      expect(await opened(8)).toEqual([[2, 1], false]);
      world.answer = page([]);
      await repository.loadAhead(9);
      expect(await opened(9)).toEqual([[], true]);
      world.isFailing = true;
      await repository.loadAhead(10);
      expect(await opened(10)).toEqual([[], false]);

      world.isFailing = false;
      world.answer = page([event(3), event(2)]);
      await repository.loadHistoryEvents(8);
      expect(await opened(8)).toEqual([[3, 2], false]);
    });

    it('never loses a comment, whichever way the queue and the screen cross', async () => {
      world.answer = page([event(1), event(2)]);
      await repository.loadHistoryEvents(7);
      const refresh = repository.refreshEvents(7);
      await send(event(3));
      await refresh;
      expect(await ids()).toEqual([3, 2, 1]);

      repository.initializeCollectionForIssue(7);
      await send(event(4));
      // The first answer was lost, and the agent is elsewhere.
      await send(event(5), { alreadyExecuted: true, ...page([event(5), event(4)]) });
      expect(await ids()).toEqual([5, 4]);
      await world.offline(() => repository.refreshEvents(7));
      expect(await ids()).toEqual([5, 4, 3, 2, 1]);
    });

    it('tells without a network where others may have written what the phone never had', async () => {
      const stored = async () => {
        await world.offline(() => repository.refreshEvents(7));
        const { collection } = await live(repository);
        return collection.map(({ id, hasGapBefore }) => (hasGapBefore ? `${id} …` : id)).join(' ');
      };
      const load = (...answer: Parameters<typeof page>) => {
        world.answer = page(...answer);
        return repository.loadHistoryEvents(7);
      };
      await load([event(2), event(1)]);
      await send(event(3));
      expect(await stored()).toBe('3 2 1');
      await send(event(5));
      expect(await stored()).toBe('5 … 3 2 1');

      await load([event(9), event(8)], 'c');
      expect(await stored()).toBe('9 8 … 5 … 3 2 1');
      await load([event(9), event(8)], 'c');
      await load([event(7), event(6, { type: 'ChangeStatusEvent' })], 'b');
      expect(await stored()).toBe('9 8 7 … 5 … 3 2 1');
      await load([event(9), event(8)], 'c');
      await load([event(7), event(5), event(4), event(3)], 'b');
      expect(await stored()).toBe('9 8 7 5 4 3 2 1');
    });

    it('leaves the agent among the older events when the newest come again', async () => {
      world.answer = page([event(4), event(3)], 'b');
      await repository.loadHistoryEvents(7);
      world.answer = page([event(2), event(1)], 'a');
      await repository.loadHistoryEvents(7);
      world.answer = page([event(4), event(3)], 'b');
      await repository.refreshEvents(7);
      expect(await ids()).toEqual([4, 3, 2, 1]);
      const returned = async (...answer: Parameters<typeof page>) => {
        await world.offline(() => repository.refreshEvents(7));
        world.answer = page(...answer);
        await repository.refreshEvents(7);
        return ids();
      };
      expect(await returned([event(5), event(4)], 'c')).toEqual([5, 4, 3, 2, 1]);
      world.answer = page([event(3, { content: 'Edited' }), event(2)], 'b');
      await repository.loadHistoryEvents(7);
      expect((await live(repository)).collection[2]).toMatchObject({ id: 3, content: 'Edited' });
      // The server no longer has the second event.
      world.answer = page([event(3), event(1)], 'a');
      await repository.loadHistoryEvents(7);
      expect(await ids()).toEqual([5, 4, 3, 1]);
      // Others may have written more than the page holds.
      expect(await returned([event(9), event(8)], 'd')).toEqual([9, 8]);
      // The agent's own comment is known, but not what came just before it.
      await send(event(20));
      world.answer = page([event(21), event(20)], 'e');
      await repository.refreshEvents(7);
      expect(await ids()).toEqual([21, 20]);
    });

    it('adds and removes files of single events', async () => {
      const withFile = (id: number, type: string, attachmentsCount = 1) => {
        const file = { id: 10 + id, fileName: 'a.pdf', contentType: 'application/pdf', size: 1 };
        return event(id, { type, attachments: [file], attachmentsCount });
      };
      const early = page([
        withFile(0, 'AddAttachmentsEvent', 2),
        withFile(1, 'AddCommentEvent'),
        withFile(2, 'AddAttachmentsEvent'),
        event(3, { attachments: [{ id: 20, fileName: 'b.pdf', contentType: 'application/pdf', size: 1 }] }),
      ]);
      world.answer = page([...early.historyEvents.slice(0, 3), event(3)]);
      await repository.loadHistoryEvents(7);
      world.answer = { attachments: [{ id: 20 }] };
      await repository.loadMoreAttachments(7, 3);
      world.answer = { status: 'refused' };
      await repository.deleteAttachment(7, 3, 20);
      world.answer = { status: 'success' };
      for (const id of [0, 1, 2]) await repository.deleteAttachment(7, id, 10 + id);

      const expected = [
        { id: 3, attachments: [{ id: 20 }] },
        { id: 1, attachments: [], attachmentsCount: 0 },
        { id: 0, attachments: [], attachmentsCount: 1 },
      ];
      expect((await live(repository)).collection).toMatchObject(expected);
      // A page that was asked for before the files were deleted.
      world.answer = early;
      await repository.refreshEvents(7);
      expect((await live(repository)).collection).toMatchObject(expected);
      await world.offline(() => repository.refreshEvents(7));
      expect((await live(repository)).collection).toMatchObject(expected);

      // The file list also has what the agent hasn't scrolled to in the conversation.
      world.answer = page([event(9)]);
      await repository.refreshEvents(7);
      await repository.takeOutAttachment(7, 20);
      await world.offline(() => repository.refreshEvents(7));
      expect((await live(repository)).collection[1]).toMatchObject({ id: 3, attachments: [] });
    });
  });

  it('count a comment where the agent sees the ticket and on the phone, each from what it has', async () => {
    const issues = TestBed.inject(IssuesRepository);
    world.answer = issueFake(7, { history_events_count: 2 });
    await issues.getIssue(7);
    // A list of this kind leaves the copy as it was.
    world.answer = { collection: [issueFake(7, { history_events_count: 5 })], totalCount: 1, totalPages: 1 };
    await issues.searchIssues({});
    world.answer = { historyEvent: event(1) };
    await TestBed.inject(HistoryEventsRepository).addComment(7, {});
    expect(TestBed.inject(SeenRecords).get('issue', 7)).toMatchObject({ history_events_count: 6 });
    expect(await world.offline(() => issues.getIssue(7))).toMatchObject({ history_events_count: 3 });
  });

  it('count once what the server has counted before its slow answer comes', async () => {
    const issues = TestBed.inject(IssuesRepository);
    const seen = () => TestBed.inject(SeenRecords).get('issue', 7);
    const counts = { spent_time_total: 2, comments_count: 4, history_events_count: 9 };
    world.answer = issueFake(7, counts);
    await issues.refreshIssue(7);
    const held: (() => void)[] = [];
    const slowly = (answer: object) => () =>
      new Promise<never>((resolve) => held.push(() => resolve({ kind: 'done', answer } as never)));
    const entry = { id: 5, issue_id: 1007, issue_sequential_id: 7, spent_time: 0.75, parameters: [] };
    vi.spyOn(TestBed.inject(TimeEntriesApiSource), 'createIssueTimeEntry').mockImplementation(slowly(entry));
    vi.spyOn(TestBed.inject(HistoryEventsApiSource), 'createCommentHistoryEvent').mockImplementation(
      slowly({ historyEvent: event(1) }),
    );
    const send = () => [
      TestBed.inject(TimeEntriesRepository).createIssueTimeEntry(7, {}),
      TestBed.inject(HistoryEventsRepository).addComment(7, {}),
    ];
    const sent = send();
    await vi.waitFor(() => expect(held).toHaveLength(2));
    const counted = { spent_time_total: 2.75, comments_count: 5, history_events_count: 10 };
    world.answer = issueFake(7, counted);
    await issues.refreshIssue(7);
    held.splice(0).forEach((answer) => answer());
    await Promise.all(sent);
    expect([seen(), await world.offline(() => issues.getIssue(7))]).toMatchObject([counted, counted]);

    const sentLater = send();
    await vi.waitFor(() => expect(held).toHaveLength(2));
    held.forEach((answer) => answer());
    await Promise.all(sentLater);
    expect(seen()).toMatchObject({ spent_time_total: 3.5, comments_count: 6, history_events_count: 11 });
  });

  it('add up the time that was spent, once', async () => {
    const issues = TestBed.inject(IssuesRepository);
    const repository = TestBed.inject(TimeEntriesRepository);
    const entry = { id: 5, issue_id: 1007, issue_sequential_id: 7, spent_time: 1.5, comment: '' };
    const created = { ...entry, logged_at: '2026-01-01T10:00:00+03:00', parameters: [] };
    world.answer = issueFake(7, { spent_time_total: 2 });
    await issues.getIssue(7);
    repository.initializeCollectionForIssue(7);
    repository.updateIssueSpentTimeTotal(7, 2);
    for (const answer of [created, { errors: { logged_at: ['is late'] } }, { alreadyExecuted: true }]) {
      world.answer = answer;
      await repository.createIssueTimeEntry(7, {});
    }
    expect(await live(repository)).toEqual({ collection: [created], spentTimeTotal: 3.5 });
    expect(await world.offline(() => issues.getIssue(7))).toMatchObject({ spent_time_total: 3.5 });

    let arrive!: (entries: TimeEntry[]) => void;
    const onItsWay = new Promise<TimeEntry[]>((resolve) => (arrive = resolve));
    vi.spyOn(TestBed.inject(TimeEntriesApiSource), 'getIssueTimeEntries').mockReturnValue(onItsWay);
    const older = repository.getIssueTimeEntries(7);
    world.answer = { ...created, id: 6 };
    repository.updateCollection(7, [{ ...created, id: 6 }], 'append');
    await repository.createIssueTimeEntry(7, {});
    expect((await live(repository)).collection.map(({ id }) => id)).toEqual([6, 5]);
    arrive([created]);
    await older;
    expect((await live(repository)).collection.map(({ id }) => id)).toEqual([6, 5]);
  });
});
