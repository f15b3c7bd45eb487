import { inject, Injectable } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import type { Issue } from '@app/models/issue';
import { isObserver } from './is-observer';

/** Lets the agent follow a ticket, or no longer follow it. Each component that offers it provides its own. */
@Injectable()
export class SelfObserverToggleUseCase {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly issuesRepository = inject(IssuesRepository);

  async execute(issue: Issue): Promise<Issue | undefined> {
    const { sequential_id: number } = issue;
    const result = isObserver(issue, this.currentUserProvider.user?.id)
      ? await this.issuesRepository.removeSelfFromObservers(number)
      : await this.issuesRepository.joinToObservers(number);
    return result?.success ? result.data : undefined;
  }
}
