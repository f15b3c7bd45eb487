import { inject, Injectable, signal } from '@angular/core';
import { SeenRecords } from '@app/core/records/seen-records';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { UserRelatedSettingsService } from '@app/core/settings/user-related-settings.service';
import { isWholeTicket } from '@app/data/repositories/issue-changes';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { NewIssueOrigin } from '@app/models/new-issue';
import { issueList } from '@app/services/issues/issue-list';

const SORTING = 'nestedIssuesListsSorting';

/** The tickets below one ticket. Their order is the agent's own, and the same below every ticket. */
@Injectable()
export class NestedIssuesViewModel {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly seenRecords = inject(SeenRecords);
  private readonly userSettings = inject(UserRelatedSettingsService);

  private readonly parentIssueSequentialId = injectRouteNumber();

  readonly issuesSort = signal(this.userSettings.getSettingOrOldSettingFromLocalStorage(SORTING));
  readonly list = issueList((page) =>
    this.issuesRepository.getNestedIssues(this.parentIssueSequentialId, page, this.issuesSort()),
  );

  /** New tickets stand below this one. */
  readonly origin = signal<NewIssueOrigin | undefined>(undefined);

  readonly getIssues = async (sort = this.issuesSort()): Promise<void> => {
    if (sort !== this.issuesSort()) this.userSettings.changeSetting(SORTING, sort);
    this.issuesSort.set(sort);
    await this.list.reload();
  };

  /** The card has shown it, unless the page was opened by its address. */
  async loadParent(): Promise<void> {
    const number = this.parentIssueSequentialId;
    const known = this.seenRecords.get('issue', number);
    // A new ticket takes over more of it than rows of lists may tell.
    const parentIssue = isWholeTicket(known) ? known : await this.issuesRepository.getIssue(number);
    if (parentIssue) this.origin.set({ parentIssue });
  }

  /** Its card counts the tickets below it. */
  refreshParent(): Promise<void> {
    return this.issuesRepository.refreshIssue(this.parentIssueSequentialId);
  }
}
