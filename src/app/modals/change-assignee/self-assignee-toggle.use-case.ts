import { inject, Injectable } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { ActivitySource } from '@app/models/activity-source';
import type { Issue } from '@app/models/issue';
import type { Outcome } from '@kit/http/outcome';
import { ChangeAssigneeUseCase } from './change-assignee.use-case';

/** Makes the agent the ticket's assignee. An agent who is that already chooses somebody else. */
@Injectable({ providedIn: 'root' })
export class SelfAssigneeToggleUseCase {
  private readonly changeAssigneeUseCase = inject(ChangeAssigneeUseCase);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly loaderProvider = inject(LoaderProvider);

  async execute(issue: Issue, activitySource: ActivitySource): Promise<Outcome<Issue> | undefined> {
    const { user } = this.currentUserProvider;
    if (user && issue.assignee?.id === user.id) {
      return this.changeAssigneeUseCase.execute(issue, activitySource);
    }
    const fields = { assign_to_current_user: true, activity_source: activitySource };
    return this.loaderProvider.during(() =>
      this.issuesRepository.updateAssignee(issue.sequential_id, fields),
    );
  }
}
