import { ChangeDetectionStrategy, Component, inject, input, output, type Signal } from '@angular/core';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { FiltersController } from '@app/modals/filters/filters.controller';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { Filter24IconComponent } from '@kit/icons/filter-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import type { FilteredListViewModel } from './filtered-list.view-model';

type FilteredList = Omit<FilteredListViewModel<never>, 'list'> & {
  list: { items: Signal<readonly unknown[]> };
};

/** The button that opens a list's filters. It shows whether one is set. */
@Component({
  selector: 'app-list-filters-button',
  imports: [DotIndicatorIconComponent, Filter24IconComponent, LibHeaderButtonComponent, TranslatePipe],
  template: `
    @if (vm().isNarrowed() || vm().list.items().length) {
      <lib-header-button
        data-testid="filters"
        [attr.aria-label]="'modals.filters.title' | translate"
        (click)="openFiltersModal()"
      >
        <filter-24-icon width="24" height="24" />
        @if (vm().filtersIsPresent()) {
          <dot-indicator-icon width="8" height="8" data-testid="filters-set" />
        }
      </lib-header-button>
    }
  `,
  styles: `
    dot-indicator-icon {
      position: absolute;
      top: 8px;
      right: 8px;
      color: var(--critical);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListFiltersButtonComponent {
  private readonly filtersController = inject(FiltersController);
  private readonly loaderProvider = inject(LoaderProvider);

  readonly vm = input.required<FilteredList>();
  /** Emitted when the filtered list has loaded. */
  readonly filtered = output();

  protected async openFiltersModal(): Promise<void> {
    const { staticFiltersData, filters, getFiltersData } = this.vm();
    const chosen = await this.filtersController.editListFilters({
      staticFiltersData,
      filters: filters(),
      loadDefinitions: getFiltersData,
    });
    if (!chosen) return;
    await this.loaderProvider.during(() => this.vm().filter(chosen));
    this.filtered.emit();
  }
}
