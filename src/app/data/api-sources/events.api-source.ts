import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type {
  EventsCollectionPage,
  EventsCounters,
  EventsFilters,
  IssueEvent,
  IssueWithEvents,
} from '@app/models/issue-with-events';
import type { Outcome } from '@kit/http/outcome';

const ANSWERS_EVENT = { isAnswer: (body: unknown) => !!(body as { event?: IssueEvent } | null)?.event };

/** The notifications feed, which names tickets by their internal `id`. */
@Injectable({ providedIn: 'root' })
export class EventsApiSource {
  private readonly requestService = inject(RequestService);

  getCounts(): Promise<BodyOrNothing<EventsCounters>> {
    return this.requestService.get('events/counters');
  }

  getIssuesWithEvents(
    page: number,
    filters: EventsFilters,
  ): Promise<BodyOrNothing<EventsCollectionPage<IssueWithEvents>>> {
    return this.requestService.get('events/issues', { page, filters });
  }

  getIssueEvents(
    issueId: number,
    page: number,
    filters: EventsFilters,
  ): Promise<BodyOrNothing<EventsCollectionPage<IssueEvent>>> {
    return this.requestService.get(`events/issues/${issueId}/events`, { page, filters });
  }

  readAllEvents(): Promise<Outcome> {
    return this.requestService.patch('events/unreads', {});
  }

  readIssueEvents(issueId: number): Promise<Outcome<{ read?: boolean }>> {
    return this.requestService.patch(`events/issues/${issueId}`, {});
  }

  updateEventReadState(event: number): Promise<Outcome<{ event: IssueEvent }>> {
    return this.requestService.patch(`events/${event}/read_states`, {}, ANSWERS_EVENT);
  }

  updateEventExecutionState(event: number): Promise<Outcome<{ event: IssueEvent }>> {
    return this.requestService.patch(`events/${event}/execution_states`, {}, ANSWERS_EVENT);
  }
}
