import { inject, Injectable } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import type { Outcome } from '@kit/http/outcome';
import { isObserver } from './is-observer';

/** Makes the agent an observer of a ticket, or ends that. Each component provides its own. */
@Injectable()
export class SelfObserverToggleUseCase {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly issuesRepository = inject(IssuesRepository);

  execute(issue: Issue): Promise<Outcome> {
    const { sequential_id: number } = issue;
    return isObserver(issue, this.currentUserProvider.user?.id)
      ? this.issuesRepository.removeSelfFromObservers(number)
      : this.issuesRepository.joinToObservers(number);
  }
}
