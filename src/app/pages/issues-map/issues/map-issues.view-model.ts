import { inject, Injectable, signal } from '@angular/core';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { NetworkService } from '@app/core/network/network.service';
import { type IssuesParams, IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import { IssuesAggregate } from '@app/services/issues/issues.aggregate';
import { issueList } from '@app/services/issues/issue-list';
import type { Position } from '@app/services/maps/map-marker';

/** The tickets in an area of the map. Only the server can find them. */
@Injectable()
export class MapIssuesViewModel {
  private readonly issuesAggregate = inject(IssuesAggregate);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly networkService = inject(NetworkService);

  bounds: readonly Position[] = [];
  /** Set when the map shows a single ticket. */
  issueId = Number.NaN;

  readonly issuesSort = signal('created_at desc');
  readonly list = issueList(
    (page) => this.load(page),
    () => this.buildParams(1),
  );

  /** Without a network the order stays, since the list can't be loaded. */
  readonly getIssues = async (sort = this.issuesSort()): Promise<void> => {
    if (sort !== this.issuesSort() && !this.networkService.hasConnection(true)) return;
    this.issuesSort.set(sort);
    await this.list.reload();
  };

  /** Offline the repository would return tickets from other places. */
  private async load(page: number): Promise<ListAnswer<Issue>> {
    if (!this.networkService.hasConnection(true)) return undefined;
    return this.issuesRepository.getIssues(this.buildParams(page));
  }

  private buildParams(page: number): IssuesParams {
    const { selected_filters, inverted_values } = this.issuesAggregate.listParams();
    const chosen = this.issueId
      ? { selected_filters: { id: [this.issueId] } }
      : { selected_filters: { ...selected_filters, not_completed: '1' }, inverted_values };
    return { page, sort_by: this.issuesSort(), ...chosen, bounds: this.bounds };
  }
}
