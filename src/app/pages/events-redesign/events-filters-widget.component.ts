import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output, type Type } from '@angular/core';
import { type EventsFilter, EventsFiltersValueObject } from '@app/core/shared/events-filters.value-object';
import type { EventsFilters } from '@app/models/issue-with-events';
import { LibChipFilterComponent } from '@kit/date-time/lib-chip-filter.component';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { Bookmark24IconComponent } from '@kit/icons/bookmark-24-icon.component';
import { DoneCircle16IconComponent } from '@kit/icons/done-circle-16-icon.component';
import { MailOutline24IconComponent } from '@kit/icons/mail-outline-24-icon.component';

/** Chips that narrow the feed; several together find what fits any of them. */
@Component({
  selector: 'app-events-filters-widget',
  imports: [LibChipFilterComponent, NgComponentOutlet],
  template: `
    @for (filter of filters; track filter.code) {
      <lib-chip-filter
        [class.selected]="selectedFilters()[filter.code]"
        [attr.data-testid]="filter.code"
        (click)="toggleSelectedFilter(filter)"
      >
        <span [class]="filter.code"
          ><ng-container [ngComponentOutlet]="ICONS[filter.code]" [ngComponentOutletInputs]="ICON_SIZE"
        /></span>
        {{ filter.name }}
      </lib-chip-filter>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 8px;
      padding: var(--page-edge) var(--page-edge) 0;
      overflow-x: auto;
      scrollbar-width: none;
    }
    span {
      display: flex;
    }
    .unread {
      color: var(--warning);
    }
    .executable {
      color: var(--critical);
    }
    .completed {
      color: var(--accent);
    }
    .selected span {
      color: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventsFiltersWidgetComponent {
  readonly selectedFilters = input.required<EventsFilters>();
  readonly filtersChange = output<EventsFilters>();

  protected readonly filters = inject(EventsFiltersValueObject).values;
  protected readonly ICONS: Record<EventsFilter['code'], Type<BaseIconComponent>> = {
    unread: MailOutline24IconComponent,
    executable: Bookmark24IconComponent,
    completed: DoneCircle16IconComponent,
  };
  protected readonly ICON_SIZE = { width: 16, height: 16 };

  protected toggleSelectedFilter({ code }: EventsFilter): void {
    this.filtersChange.emit({ ...this.selectedFilters(), [code]: !this.selectedFilters()[code] });
  }
}
