import { inject, Injectable, signal } from '@angular/core';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { missedRows } from '@app/core/lists/missed-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { reloadWhenUnanswered } from '@app/core/lists/reload-when-unanswered';
import { reshaped } from '@app/core/records/reading';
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
  readonly list = new PagedList<IssueWithEvents>((page) => this.loadPage(page), { by: this.filters });

  /** Changed events may have left a ticket's filtered list, so its next page may begin with other events. */
  private haveEventsMoved = false;

  constructor() {
    reloadWhenUnanswered(() => this.list.refresh());
  }

  loadEvents(): Promise<boolean> {
    return this.list.reload();
  }

  async readAllEvents(): Promise<void> {
    await this.eventsRepository.readAllEvents();
    await this.loadEvents();
    void this.eventsStateService.reloadEventsCounts();
  }

  /** Returns whether the server has set them as read. */
  async readIssueEvents(issueId: number): Promise<boolean> {
    if (!(await this.eventsRepository.readIssueEvents(issueId))) return false;
    this.change(issueId, ({ events }) => ({
      events: events.map((event) => ({ ...event, read: true })),
      unreadEventsCount: 0,
    }));
    this.handleChange();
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
    const load = (wanted: number) =>
      this.eventsRepository.getIssueEventsCollection(issueId, wanted, this.filters());
    const answer = await load(page);
    const missed = this.haveEventsMoved
      ? await missedRows({ page, shown, load: async (wanted) => (await load(wanted))?.data })
      : [];
    if (!answer || !missed) return { isLastPage: true };
    this.change(issueId, ({ events }) => {
      const loaded = new Map([...events, ...missed, ...answer.data].map((event) => [event.id, event]));
      return { events: [...loaded.values()], currentPage: page };
    });
    return { isLastPage: answer.isLastPage };
  }

  private async loadPage(page: number): Promise<ListAnswer<IssueWithEvents>> {
    if (page === 1) this.haveEventsMoved = false;
    const reading = await this.eventsRepository.getIssuesWithEventsCollection(page, this.filters());
    return reshaped(reading, (answer) => listPage(answer, page));
  }

  /** Computes the new counts from the server's version of the event. */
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
    this.handleChange();
  }

  private handleChange(): void {
    this.haveEventsMoved ||= Object.values(this.filters()).some(Boolean);
    void this.eventsStateService.reloadEventsCounts();
  }

  /** Does nothing for a ticket that has left the list. */
  private change(issueId: number, changes: (issue: IssueWithEvents) => Partial<IssueWithEvents>): void {
    const issue = this.issueWithId(issueId);
    if (issue) this.list.update({ ...issue, ...changes(issue) });
  }

  private issueWithId(issueId: number): IssueWithEvents | undefined {
    return this.list.items().find(({ id }) => id === issueId);
  }
}

const isExecutable = ({ executionState }: IssueEvent): boolean => executionState === 'executable';

/** The feed tells only whether a page is the last, not how many there are. */
const listPage = (
  { data, isLastPage }: EventsCollectionPage<IssueWithEvents>,
  page: number,
): PagedRecords<IssueWithEvents> => ({
  records: data,
  totalCount: 0,
  totalPages: isLastPage ? page : page + 1,
});
