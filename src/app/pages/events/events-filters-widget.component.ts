import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { type EventsFilter, EventsFiltersValueObject } from '@app/core/shared/events-filters.value-object';
import type { EventsFilters } from '@app/models/issue-with-events';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import { EventStateIconComponent } from './event-state-icon.component';

/** Filters for the feed. With several of them an event must match only one. */
@Component({
  selector: 'app-events-filters-widget',
  imports: [EventStateIconComponent, LibChipFilterComponent],
  host: { class: 'chips' },
  template: `
    @for (filter of filters; track filter.code) {
      <lib-chip-filter
        [class.selected]="selectedFilters()[filter.code]"
        [attr.data-testid]="filter.code"
        (click)="toggleSelectedFilter(filter)"
      >
        <event-state-icon [state]="filter.code" [size]="16" />
        {{ filter.name }}
      </lib-chip-filter>
    }
  `,
  styles: `
    .selected event-state-icon {
      color: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventsFiltersWidgetComponent {
  readonly selectedFilters = input.required<EventsFilters>();
  readonly filtersChange = output<EventsFilters>();

  protected readonly filters = inject(EventsFiltersValueObject).values;

  protected toggleSelectedFilter({ code }: EventsFilter): void {
    this.filtersChange.emit({ ...this.selectedFilters(), [code]: !this.selectedFilters()[code] });
  }
}
