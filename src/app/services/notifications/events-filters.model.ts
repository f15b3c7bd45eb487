import { inject, Injectable } from '@angular/core';
import { type EventsFilter, EventsFiltersValueObject } from '@app/core/shared/events-filters.value-object';
import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import type { EventsFilters } from '@app/models/issue-with-events';

/** The filters of the older notifications page. They are the same for all agents of this phone. */
@Injectable({ providedIn: 'root' })
export class EventsFiltersModel {
  private readonly catalogue = inject(EventsFiltersValueObject);

  readonly LOCAL_STORAGE_KEY = 'eventsSelectedFilters';

  filters(): EventsFilter[] {
    return this.catalogue.values;
  }

  saveSelectedFilters(ids: readonly number[]): void {
    const known = this.filters().map(({ id }) => id);
    localStorage.setItem(this.LOCAL_STORAGE_KEY, JSON.stringify(known.filter((id) => ids.includes(id))));
  }

  getSelectedFilterIds(): number[] {
    const ids = safeJsonParse(localStorage.getItem(this.LOCAL_STORAGE_KEY));
    return Array.isArray(ids) ? (ids as number[]) : [];
  }

  getSelectedFilters(): EventsFilter[] {
    const ids = this.getSelectedFilterIds();
    return this.filters().filter(({ id }) => ids.includes(id));
  }

  getRequestFilters(): EventsFilters {
    return Object.fromEntries(this.getSelectedFilters().map(({ code }) => [code, true]));
  }
}
