import { inject, Injectable } from '@angular/core';
import { PreloadIssueStatusesApiSource } from '@app/data/api-sources/preload-issue-statuses.api-source';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { StatusTransitionFormsDbSource } from '@app/data/db-sources/status-transition-forms.db-source';
import type { PreloadResult } from '../preload-result';
import { BasePreloadRunner } from './base-preload.runner';
import { expectedList } from './expected-answer';
import type { PreloadRun } from './preload-run';

@Injectable({ providedIn: 'root' })
export class IssueStatusesRunner extends BasePreloadRunner {
  private readonly preloadIssueStatusesApiSource = inject(PreloadIssueStatusesApiSource);
  private readonly statusTransitionFormsDbSource = inject(StatusTransitionFormsDbSource);
  private readonly issuesDbSource = inject(IssuesDbSource);

  protected readonly errorText = 'providers.offline-issues.errors.cant-load-statuses';

  protected async load(run: PreloadRun): Promise<PreloadResult> {
    const { issueSequentialId } = run;
    const answer = await run.step(() =>
      this.preloadIssueStatusesApiSource.getIssueStatuses(issueSequentialId),
    );
    if (!answer.success) return this.failure(answer);

    const forms = expectedList(answer.data);
    const issue = await run.step(() => this.issuesDbSource.getIssue(issueSequentialId));
    await run.step(() => this.statusTransitionFormsDbSource.replaceTransitionForms(issueSequentialId, forms));
    return this.success({ actualStatusCode: issue?.status.code });
  }
}
