import { Injectable, signal } from '@angular/core';
import type { ListAnswer } from '@app/core/lists/list-answer';
import { injectRouteNumber } from '@app/core/ui/route-number';
import type { Issue } from '@app/models/issue';
import { issueList } from '@app/services/issues/issue-list';

/** The tickets of the record that the page's address names: a client, a machine, a service aim. */
@Injectable()
export abstract class OwnerIssuesViewModel {
  protected readonly ownerNumber = injectRouteNumber();

  readonly issuesSort = signal('created_at desc');
  readonly list = issueList((page) => this.loadPage(page, this.issuesSort()));

  readonly getIssues = async (sort = this.issuesSort()): Promise<void> => {
    this.issuesSort.set(sort);
    await this.list.reload();
  };

  protected abstract loadPage(page: number, sort: string): Promise<ListAnswer<Issue>>;
}
