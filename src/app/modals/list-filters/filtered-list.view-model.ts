import { computed, inject, Injectable, signal } from '@angular/core';
import { ListSearch } from '@app/core/lists/list-search';
import type { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import type { FilterData, FilterFormValues } from '@app/models/filter-data';
import type { ListFiltersInputs } from './list-filters-modal.component';

/** A list of equipment or service aims with its search and filters. They are forgotten with the page. */
@Injectable()
export abstract class FilteredListViewModel<T extends { id: number }> {
  protected readonly networkService = inject(NetworkService);

  private readonly listSearch: ListSearch = new ListSearch(() => this.list);
  readonly searchString = this.listSearch.text;
  readonly search = this.listSearch.find;
  readonly filters = signal<FilterFormValues>({ mainFilters: {}, customParamsFilters: {} });
  readonly filtersIsPresent = computed(() =>
    Object.values(this.filters()).some((values: object) => Object.keys(values).length),
  );
  readonly isNarrowed = computed(() => this.filtersIsPresent() || !!this.searchString());

  abstract readonly list: PagedList<T>;
  /** The filters that the app itself knows. */
  abstract readonly staticFiltersData: readonly FilterData[];
  /** Loads the filters that the account has defined. */
  abstract readonly getFiltersData: ListFiltersInputs['loadDefinitions'];

  async filter(filters: FilterFormValues): Promise<void> {
    this.filters.set(filters);
    await this.reload();
  }

  async reload(): Promise<void> {
    await this.list.reload();
  }
}
