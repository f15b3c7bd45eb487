import { inject, Injectable, signal } from '@angular/core';
import { whenCreated } from '@app/core/lists/when-created';
import { SeenRecords } from '@app/core/records/seen-records';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { UserRelatedSettingsService } from '@app/core/settings/user-related-settings.service';
import { isWholeTicket } from '@app/data/repositories/issue-changes';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { NewIssueOrigin } from '@app/models/new-issue';
import { issueList } from '@app/services/issues/issue-list';

const SORTING = 'nestedIssuesListsSorting';

/** The tickets below a ticket. Their order is remembered for all tickets. */
@Injectable()
export class NestedIssuesViewModel {
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly seenRecords = inject(SeenRecords);
  private readonly userSettings = inject(UserRelatedSettingsService);

  private readonly parentIssueSequentialId = injectRouteNumber();

  readonly issuesSort = signal(this.userSettings.getSettingOrOldSettingFromLocalStorage(SORTING));
  readonly list = issueList(
    (page) => this.issuesRepository.getNestedIssues(this.parentIssueSequentialId, page, this.issuesSort()),
    this.issuesSort,
  );

  /** New tickets are made below this one. */
  readonly origin = signal<NewIssueOrigin | undefined>(undefined);

  constructor() {
    // The ticket's card shows how many tickets are below it.
    whenCreated('issue', () => this.issuesRepository.refreshIssue(this.parentIssueSequentialId));
  }

  readonly getIssues = async (sort = this.issuesSort()): Promise<void> => {
    if (sort !== this.issuesSort()) this.userSettings.changeSetting(SORTING, sort);
    this.issuesSort.set(sort);
    await this.list.reload();
  };

  /** Usually the ticket's card has shown the ticket. It is loaded if the page was opened by its address. */
  async loadParent(): Promise<void> {
    const number = this.parentIssueSequentialId;
    const known = this.seenRecords.get('issue', number);
    // A new ticket takes over fields that the row of a list lacks.
    const parentIssue = isWholeTicket(known) ? known : await this.issuesRepository.getIssue(number);
    if (parentIssue) this.origin.set({ parentIssue });
  }
}
