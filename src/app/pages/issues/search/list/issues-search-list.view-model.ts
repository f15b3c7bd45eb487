import { inject, Injectable, signal } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { issueList } from '@app/services/issues/issue-list';
import { map } from 'rxjs';
import { SearchFiltersRepository } from './search-filters.repository';

/** The tickets that a search has found. Only the server can search. */
@Injectable()
export class IssuesSearchListViewModel {
  private readonly filtersRepository = inject(SearchFiltersRepository);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly networkService = inject(NetworkService);

  searchString = '';

  readonly sortBy = signal('created_at desc');
  readonly selectedFiltersCount$ = this.filtersRepository.filters$.pipe(
    map((filters) => filters.filter(({ isValueEmpty }) => !isValueEmpty).length),
  );
  readonly list = issueList(
    (page) => this.issuesRepository.searchIssues({ page, ...this.request() }),
    () => this.request(),
  );

  /** Without a network the order stays, since the list can't be loaded. */
  readonly getIssues = async (sortBy = this.sortBy()): Promise<void> => {
    if (sortBy !== this.sortBy() && !this.networkService.hasConnection(true)) return;
    this.sortBy.set(sortBy);
    await this.list.reload();
  };

  private request(): object {
    const { values: selected_filters, invertedKeys: inverted_values } =
      this.filtersRepository.presentedForRequestValue();
    return { sort_by: this.sortBy(), search: this.searchString, selected_filters, inverted_values };
  }
}
