import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { EventsRepository } from '@app/data/repositories/events.repository';
import type { EventsCollectionPage, IssueEvent, IssueWithEvents } from '@app/models/issue-with-events';
import { EventsStateService } from '@app/services/notifications/events-state.service';
import { EventsFeedViewModel } from './events-feed.view-model';

const PAGE = 2;
const pageOf = <T>(rows: T[], page: number): EventsCollectionPage<T> => ({
  data: rows.slice((page - 1) * PAGE, page * PAGE),
  isLastPage: page * PAGE >= rows.length,
});

describe('The feed of unread notifications', () => {
  it('brings all of them, also when the agent reads on the way', async () => {
    const events = [1, 2, 3, 4].flatMap((issueId) =>
      [1, 2, 3, 4].map((i) => ({ id: issueId * 10 + i, issueId, read: false }) as IssueEvent),
    );
    const unreadOf = (id: number) => events.filter(({ issueId, read }) => issueId === id && !read);
    const ticket = (id: number) =>
      ({
        id,
        events: unreadOf(id).slice(0, PAGE),
        filteredEventsCount: unreadOf(id).length,
      }) as IssueWithEvents;
    const read = (ids: number[]) =>
      events.forEach((event, i) => (events[i] = { ...event, read: event.read || ids.includes(event.id) }));
    const repository: Partial<EventsRepository> = {
      getIssuesWithEventsCollection: (page = 1) =>
        Promise.resolve({
          value: pageOf([1, 2, 3, 4].filter((id) => unreadOf(id).length).map(ticket), page),
          isCopy: false,
        }),
      getIssueEventsCollection: (id, page) => Promise.resolve(pageOf(unreadOf(id), page)),
      toggleReadState: ({ id }) => {
        read([id]);
        return Promise.resolve(events.find((event) => event.id === id));
      },
      readIssueEvents: (id) => {
        read(unreadOf(id).map((event) => event.id));
        return Promise.resolve(true);
      },
    };
    TestBed.configureTestingModule({
      providers: [
        EventsFeedViewModel,
        { provide: EventsRepository, useValue: repository },
        { provide: NetworkService, useValue: {} },
        { provide: EventsStateService, useValue: { reloadEventsCounts: () => undefined } },
      ],
    });
    const vm = TestBed.inject(EventsFeedViewModel);
    vm.filters.set({ unread: true });
    await vm.loadEvents();

    for (const event of vm.list.items()[1].events) await vm.toggleEventReadState(event);
    await vm.loadMoreIssueEvents(2);
    expect(vm.list.items()[1].events.map(({ id }) => id)).toEqual([21, 22, 23, 24]);

    await vm.readIssueEvents(1);
    await vm.readIssueEvents(2);
    await vm.list.loadMore();
    expect(vm.list.items().map(({ id }) => id)).toEqual([1, 2, 3, 4]);
  });
});
