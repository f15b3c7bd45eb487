import { inject, Injectable } from '@angular/core';
import type { BodyOrNothing } from '@app/core/http/request.service';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { type IssueGeolocation, IssuesService } from './issues.service';

/** The positions of the tickets that the main list shows. */
@Injectable({ providedIn: 'root' })
export class IssuesAggregate {
  private readonly issuesService = inject(IssuesService);
  private readonly filtersRepository = inject(FiltersRepository);

  listParams(): { sort_by: string; selected_filters: object; inverted_values: string[] } {
    const { values, invertedKeys } = this.filtersRepository.presentedForRequestValue();
    return {
      sort_by: localStorage.getItem('selectedSortByValue') ?? 'created_at desc',
      selected_filters: values,
      inverted_values: invertedKeys,
    };
  }

  getIssuesGeolocations(params: object = this.listParams()): Promise<BodyOrNothing<IssueGeolocation[]>> {
    return this.issuesService.getIssuesGeolocations(params);
  }
}
