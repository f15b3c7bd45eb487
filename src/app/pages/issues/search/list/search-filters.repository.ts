import { inject, Injectable } from '@angular/core';
import type { FilterValue } from '@app/core/filters/filter-value';
import { IssueFiltersFormatService } from '@app/core/filters/issue-filters-format.service';
import type { FiltersRequestValue } from '@app/models/issue-filters';
import { BehaviorSubject } from 'rxjs';
import { SearchFiltersValueObject } from './search-filters.value-object';

/** The filters of one search. They are forgotten with its results. */
@Injectable()
export class SearchFiltersRepository {
  private readonly catalogue = inject(SearchFiltersValueObject);
  private readonly format = inject(IssueFiltersFormatService);

  private readonly set$ = new BehaviorSubject<FilterValue[]>(this.catalogue.values);
  readonly filters$ = this.set$.asObservable();

  filters(): FilterValue[] {
    return this.set$.value;
  }

  presentedForRequestValue(): FiltersRequestValue {
    return this.format.presentedForRequestValue(this.filters());
  }

  /** A form returns the filters in the order of its rows, but they are kept in the usual order. */
  setFilters(filters: readonly FilterValue[]): void {
    const keys = this.catalogue.values.map(({ key }) => key);
    this.set$.next([...filters].sort((a, b) => keys.indexOf(a.key) - keys.indexOf(b.key)));
  }

  clearAllFilters(): void {
    this.set$.next(this.catalogue.values);
  }
}
