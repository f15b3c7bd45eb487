import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { EventsApiSource } from '@app/data/api-sources/events.api-source';
import { EventsDbSource } from '@app/data/db-sources/events.db-source';
import type {
  EventsCollectionPage,
  EventsFilters,
  IssueEvent,
  IssueWithEvents,
} from '@app/models/issue-with-events';
import type { Outcome } from '@kit/http/outcome';
import { ServerOrLocal } from './server-or-local';

/** The notifications feed. It names tickets by their internal `id`. */
@Injectable({ providedIn: 'root' })
export class EventsRepository {
  private readonly apiSource = inject(EventsApiSource);
  private readonly dbSource = inject(EventsDbSource);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** Returns nothing when the server gave no answer and the phone has no copy. */
  async getIssuesWithEventsCollection(
    page = 1,
    filters: EventsFilters = {},
  ): Promise<Reading<EventsCollectionPage<IssueWithEvents>>> {
    const reading = await this.serverOrLocal.read({
      apiCall: () => this.apiSource.getIssuesWithEvents(page, filters),
      saver: ({ data }) => {
        this.dbSource.saveIssuesWithEvents(data);
        this.dbSource.saveEvents(data.flatMap(({ events }) => events));
      },
      fallback: () => this.getStored(page, filters),
      withToast: true,
    });
    return reading.value ? reading : { value: this.getStored(page, filters), isCopy: true };
  }

  getIssueEventsCollection(
    issueId: number,
    page: number,
    filters: EventsFilters,
  ): Promise<EventsCollectionPage<IssueEvent> | null | undefined> {
    return this.serverOrLocal.readServer(
      () => this.apiSource.getIssueEvents(issueId, page, filters),
      ({ data }) => this.dbSource.saveEvents(data),
    );
  }

  readAllEvents(): Promise<unknown> {
    return this.apiSource.readAllEvents();
  }

  /** Returns whether the server has marked the ticket's events as read. */
  async readIssueEvents(issueId: number): Promise<boolean> {
    const outcome = await this.serverOrLocal.change(
      () => this.apiSource.readIssueEvents(issueId),
      ({ read }) => {
        if (!read) return;
        const events = this.dbSource.getIssueEvents(issueId);
        this.dbSource.saveEvents(events.map((event) => ({ ...event, read: true })));
      },
    );
    return outcome.kind === 'done' && !!outcome.answer.read;
  }

  readEvent(event: number): Promise<IssueEvent | undefined> {
    return switched(
      () => this.updateEventReadState(event),
      ({ read }) => read,
    );
  }

  toggleReadState({ id, read }: IssueEvent): Promise<IssueEvent | undefined> {
    return switched(
      () => this.updateEventReadState(id),
      (now) => now.read !== read,
    );
  }

  toggleExecutionState({ id, executionState }: IssueEvent): Promise<IssueEvent | undefined> {
    return switched(
      () => this.updateEventExecutionState(id),
      (now) => !now.executionState || now.executionState !== executionState,
    );
  }

  private updateEventReadState(event: number): Promise<IssueEvent | undefined> {
    return this.switchEvent(() => this.apiSource.updateEventReadState(event));
  }

  private updateEventExecutionState(event: number): Promise<IssueEvent | undefined> {
    return this.switchEvent(() => this.apiSource.updateEventExecutionState(event));
  }

  private async switchEvent(
    apiCall: () => Promise<Outcome<{ event: IssueEvent }>>,
  ): Promise<IssueEvent | undefined> {
    const outcome = await this.serverOrLocal.change(apiCall, ({ event }) =>
      this.dbSource.saveEvents([event]),
    );
    return outcome.kind === 'done' ? outcome.answer.event : undefined;
  }

  private getStored(page: number, filters: EventsFilters): EventsCollectionPage<IssueWithEvents> | undefined {
    const isKnown = this.dbSource.getIssuesWithEvents(1, {}).data.length > 0;
    return isKnown ? this.dbSource.getIssuesWithEvents(page, filters) : undefined;
  }
}

/** The server can only switch a state. If the event was switched elsewhere meanwhile, switch it again. */
async function switched(
  switchOnce: () => Promise<IssueEvent | undefined>,
  isWanted: (event: IssueEvent) => boolean,
): Promise<IssueEvent | undefined> {
  const event = await switchOnce();
  return !event || isWanted(event) ? event : ((await switchOnce()) ?? event);
}
