import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

export const UNREAD_FILTER_ID = 1;
export const EXECUTABLE_FILTER_ID = 2;
export const COMPLETED_FILTER_ID = 3;

const FILTERS = [
  { id: UNREAD_FILTER_ID, code: 'unread', name: 'pages.events.filters.unread' },
  { id: EXECUTABLE_FILTER_ID, code: 'executable', name: 'pages.events.filters.executable' },
  { id: COMPLETED_FILTER_ID, code: 'completed', name: 'pages.events.filters.completed' },
] as const;

export type EventsFilter = { id: number; code: (typeof FILTERS)[number]['code']; name: string };

/** The filters of the notifications feed. */
@Injectable({ providedIn: 'root' })
export class EventsFiltersValueObject {
  private readonly translate = inject(TranslateService);

  get values(): EventsFilter[] {
    return FILTERS.map((filter) => ({ ...filter, name: this.translate.instant(filter.name) as string }));
  }
}
