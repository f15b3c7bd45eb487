import { inject, Injectable, signal } from '@angular/core';
import { UserRelatedSettingsService } from '@app/core/settings/user-related-settings.service';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import { issueList } from '@app/services/issues/issue-list';
import { CollectionsHelpers } from '@app/services/issues/use-cases/collections-helpers';

const SORTING = 'nestedIssuesListsSorting';

/** The tickets below one ticket. Their order is the agent's own, and the same below every ticket. */
@Injectable()
export class NestedIssuesViewModel {
  private readonly collectionsHelpers = inject(CollectionsHelpers);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly userSettings = inject(UserRelatedSettingsService);

  parentIssueSequentialId = 0;

  readonly issuesSort = signal(this.userSettings.getSettingOrOldSettingFromLocalStorage(SORTING));
  readonly list = issueList((page) =>
    this.issuesRepository.getNestedIssues(this.parentIssueSequentialId, page, this.issuesSort()),
  );

  readonly getIssues = async (sort = this.issuesSort()): Promise<void> => {
    if (sort !== this.issuesSort()) this.userSettings.changeSetting(SORTING, sort);
    this.issuesSort.set(sort);
    await this.list.reload();
  };

  async findAndUpdateIssue(changed: Issue): Promise<void> {
    if (!this.collectionsHelpers.updateList(this.list, changed)) await this.getIssues();
  }
}
