import { computed, inject, Injectable } from '@angular/core';
import { UserRelatedSettingsService } from '@app/core/settings/user-related-settings.service';
import type { EventsFilters } from '@app/models/issue-with-events';
import { EventsFiltersModel } from '@app/services/notifications/events-filters.model';
import { EventsFeedViewModel } from './events-feed.view-model';

const FILTERS = 'eventsFilters';

/** The feed with filters that are remembered for each agent. */
@Injectable()
export class EventsViewModel extends EventsFeedViewModel {
  private readonly olderFilters = inject(EventsFiltersModel);
  private readonly userSettings = inject(UserRelatedSettingsService);

  readonly isAnyFilterSelected = computed(() => Object.values(this.filters()).some(Boolean));

  constructor() {
    super();
    const stored = this.userSettings.getSetting(FILTERS);
    // Takes over the filters of the older page once.
    if (stored) this.filters.set(stored);
    else this.filtersChange(this.olderFilters.getRequestFilters());
  }

  filtersChange(filters: EventsFilters): void {
    this.filters.set(filters);
    this.userSettings.changeSetting(FILTERS, filters);
  }
}
