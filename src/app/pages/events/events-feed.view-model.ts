import { inject, Injectable, signal } from '@angular/core';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { PagedList } from '@app/core/lists/paged-list';
import { asReading, type Reading, reshaped } from '@app/core/records/reading';
import { EventsRepository } from '@app/data/repositories/events.repository';
import type {
  EventsCollectionPage,
  EventsFilters,
  IssueEvent,
  IssueWithEvents,
} from '@app/models/issue-with-events';
import type { PagedRecords } from '@app/models/paged';
import { EventsStateService } from '@app/services/notifications/events-state.service';

/** The notifications of one open feed: tickets, each with its latest events. */
@Injectable()
export class EventsFeedViewModel {
  private readonly eventsRepository = inject(EventsRepository);
  private readonly eventsStateService = inject(EventsStateService);

  readonly filters = signal<EventsFilters>({});
  readonly list = new PagedList<IssueWithEvents>((page) => this.loadPage(page));

  /** What was marked may have left the filtered pages on the server, and those that follow begin that much later. */
  private hasGap = false;

  loadEvents(): Promise<void> {
    return this.list.reload();
  }

  async readAllEvents(): Promise<void> {
    await this.eventsRepository.readAllEvents();
    await this.loadEvents();
    void this.eventsStateService.reloadEventsCounts();
  }

  /** Answers whether they were marked. */
  async readIssueEvents(issueId: number): Promise<boolean> {
    if (!(await this.eventsRepository.readIssueEvents(issueId))) return false;
    this.change(issueId, ({ events }) => ({
      events: events.map((event) => ({ ...event, read: true })),
      unreadEventsCount: 0,
    }));
    this.followMark();
    return true;
  }

  async readEvent({ id }: IssueEvent): Promise<void> {
    this.replace(await this.eventsRepository.readEvent(id));
  }

  async toggleEventReadState(event: IssueEvent): Promise<void> {
    this.replace(await this.eventsRepository.toggleReadState(event));
  }

  async toggleEventExecutionState(event: IssueEvent): Promise<void> {
    this.replace(await this.eventsRepository.toggleExecutionState(event));
  }

  async loadMoreIssueEvents(issueId: number): Promise<{ isLastPage: boolean }> {
    const { currentPage = 1, events: shown = [] } = this.issueWithId(issueId) ?? {};
    const page = currentPage + 1;
    const { value: answer } = await this.withoutGap(page, shown, async (wanted) =>
      asReading(await this.eventsRepository.getIssueEventsCollection(issueId, wanted, this.filters())),
    );
    if (!answer) return { isLastPage: true };
    this.change(issueId, ({ events }) => {
      const loaded = new Map([...events, ...answer.data].map((event) => [event.id, event]));
      return { events: [...loaded.values()], currentPage: page };
    });
    return { isLastPage: answer.isLastPage };
  }

  private async loadPage(page: number): Promise<ListAnswer<IssueWithEvents>> {
    if (page === 1) this.hasGap = false;
    const reading = await this.withoutGap(page, this.list.items(), (wanted) =>
      this.eventsRepository.getIssuesWithEventsCollection(wanted, this.filters()),
    );
    return reshaped(reading, (answer) => listPage(answer, page));
  }

  /** The counts follow from what the server made of the event, whatever the list knew of it. */
  private replace(answered: IssueEvent | undefined): void {
    if (!answered) return;
    this.change(answered.issueId, ({ events, unreadEventsCount, executableEventsCount }) => {
      const shown = events.find(({ id }) => id === answered.id) ?? answered;
      const unread = Number(!answered.read) - Number(!shown.read);
      const executable = Number(isExecutable(answered)) - Number(isExecutable(shown));
      return {
        events: events.map((event) => (event.id === answered.id ? answered : event)),
        unreadEventsCount: unreadEventsCount + unread,
        executableEventsCount: executableEventsCount + executable,
      };
    });
    this.followMark();
  }

  private followMark(): void {
    this.hasGap ||= Object.values(this.filters()).some(Boolean);
    void this.eventsStateService.reloadEventsCounts();
  }

  /** The page, and what has moved from it into the one before. */
  private async withoutGap<T extends { id: number }>(
    page: number,
    shown: readonly T[],
    load: (page: number) => Promise<Reading<EventsCollectionPage<T>>>,
  ): Promise<Reading<EventsCollectionPage<T>>> {
    const reading = await load(page);
    if (!reading.value || !this.hasGap) return reading;
    const { value: before } = await load(page - 1);
    const missed = before?.data.filter(({ id }) => !shown.some((row) => row.id === id));
    return reshaped(reading, (next) => missed && { ...next, data: [...missed, ...next.data] });
  }

  /** A ticket that has left the list meanwhile needs no change. */
  private change(issueId: number, changes: (issue: IssueWithEvents) => Partial<IssueWithEvents>): void {
    const issue = this.issueWithId(issueId);
    if (issue) this.list.update({ ...issue, ...changes(issue) });
  }

  private issueWithId(issueId: number): IssueWithEvents | undefined {
    return this.list.items().find(({ id }) => id === issueId);
  }
}

const isExecutable = ({ executionState }: IssueEvent): boolean => executionState === 'executable';

/** The feed doesn't tell how many pages there are, only which is the last. */
const listPage = (
  { data, isLastPage }: EventsCollectionPage<IssueWithEvents>,
  page: number,
): PagedRecords<IssueWithEvents> => ({
  records: data,
  totalCount: 0,
  totalPages: isLastPage ? page : page + 1,
});
