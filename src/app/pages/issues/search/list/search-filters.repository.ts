import { inject, Injectable } from '@angular/core';
import type { FilterValue } from '@app/core/filters/filter-value';
import { IssueFiltersFormatService } from '@app/core/filters/issue-filters-format.service';
import type { FiltersRequestValue } from '@app/models/issue-filters';
import { BehaviorSubject } from 'rxjs';
import { SearchFiltersValueObject } from './search-filters.value-object';

/** The filters of one search, which are gone with its results. */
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

  /** A form hands them back in the order of its rows, and the next one would begin with that. */
  setFilters(filters: readonly FilterValue[]): void {
    const keys = this.catalogue.values.map(({ key }) => key);
    this.set$.next([...filters].sort((a, b) => keys.indexOf(a.key) - keys.indexOf(b.key)));
  }

  clearAllFilters(): void {
    this.set$.next(this.catalogue.values);
  }
}
