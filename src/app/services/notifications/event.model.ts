import { inject, Injectable } from '@angular/core';
import { EventsRepository } from '@app/data/repositories/events.repository';
import { EventsFiltersModel } from './events-filters.model';

/** The notifications of the older page, which has filters of its own. */
@Injectable({ providedIn: 'root' })
export class EventModel extends EventsRepository {
  private readonly filtersModel = inject(EventsFiltersModel);

  override getIssuesWithEventsCollection(page = 1) {
    return super.getIssuesWithEventsCollection(page, this.filtersModel.getRequestFilters());
  }

  override getIssueEventsCollection(issueId: number, page: number) {
    return super.getIssueEventsCollection(issueId, page, this.filtersModel.getRequestFilters());
  }
}
