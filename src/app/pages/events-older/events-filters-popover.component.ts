import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { CustomCheckboxComponent } from '@kit/fields/custom-checkbox.component';
import type { EventsFilter } from '@app/core/shared/events-filters.value-object';
import { EventsFiltersModel } from '@app/services/notifications/events-filters.model';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EventStateIconComponent } from '../events/event-state-icon.component';

/** Chooses which notifications are shown. The choice takes effect with the button. */
@Component({
  selector: 'events-filters-popover',
  imports: [CustomCheckboxComponent, EventStateIconComponent, LibSimpleButtonComponent, TranslatePipe],
  template: `
    @for (filter of filters; track filter.id) {
      <button
        type="button"
        role="checkbox"
        [attr.aria-checked]="isFilterSelected(filter)"
        [attr.data-testid]="filter.code"
        (click)="toggleFilter(filter)"
      >
        <event-state-icon [state]="filter.code" />
        <span>{{ filter.name }}</span>
        <custom-checkbox [checked]="isFilterSelected(filter)" />
      </button>
    }
    <lib-simple-button data-testid="select" (click)="applied.emit(selectedFiltersIds())">
      {{ 'button.select' | translate }}
    </lib-simple-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      padding: 8px 12px 12px;
    }
    button {
      display: flex;
      align-items: center;
      gap: 10px;
      min-height: var(--tap-target);
      padding: 4px 0;
      text-align: start;
    }
    span {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }
    lib-simple-button {
      margin-top: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventsFiltersPopoverComponent {
  private readonly filtersModel = inject(EventsFiltersModel);

  readonly applied = output<readonly number[]>();

  protected readonly filters = this.filtersModel.filters();
  protected readonly selectedFiltersIds = signal<readonly number[]>(this.filtersModel.getSelectedFilterIds());

  protected isFilterSelected({ id }: EventsFilter): boolean {
    return this.selectedFiltersIds().includes(id);
  }

  protected toggleFilter(filter: EventsFilter): void {
    const isSelected = this.isFilterSelected(filter);
    this.selectedFiltersIds.update((ids) =>
      isSelected ? ids.filter((id) => id !== filter.id) : [...ids, filter.id],
    );
  }
}
