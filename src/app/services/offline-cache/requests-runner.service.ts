import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { TranslateService } from '@ngx-translate/core';
import { CollectionsVisibilityService } from './collections-visibility.service';
import { PreloadCollection } from './issue-cache-entry';
import type { PreloadRequest } from './preload-request';
import { type PreloadResult, PreloadResultCode } from './preload-result';
import type { BasePreloadRunner } from './runners/base-preload.runner';
import { CheckListsRunner } from './runners/check-lists.runner';
import { DirectoriesRunner } from './runners/directories.runner';
import { HistoryEventsRunner } from './runners/history-events.runner';
import { IssueAssigneesRunner } from './runners/issue-assignees.runner';
import { IssueCardRunner } from './runners/issue-card.runner';
import { IssueServicesRunner } from './runners/issue-services.runner';
import { IssueStatusesRunner } from './runners/issue-statuses.runner';
import { NestedIssuesRunner } from './runners/nested-issues.runner';
import { TimeEntriesRunner } from './runners/time-entries.runner';

/** Runs one download. It always ends with a result. */
@Injectable({ providedIn: 'root' })
export class RequestsRunnerService {
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly collectionsVisibilityService = inject(CollectionsVisibilityService);
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly translate = inject(TranslateService);

  private readonly MAX_ATTEMPTS = 5;

  private readonly runners: Record<string, BasePreloadRunner | undefined> = {
    [PreloadCollection.ISSUE]: inject(IssueCardRunner),
    [PreloadCollection.HISTORY_EVENTS]: inject(HistoryEventsRunner),
    [PreloadCollection.CHECKLISTS]: inject(CheckListsRunner),
    [PreloadCollection.SERVICES]: inject(IssueServicesRunner),
    [PreloadCollection.TIME_ENTRIES]: inject(TimeEntriesRunner),
    [PreloadCollection.NESTED_ISSUES]: inject(NestedIssuesRunner),
    [PreloadCollection.STATUSES]: inject(IssueStatusesRunner),
    [PreloadCollection.ASSIGNEES]: inject(IssueAssigneesRunner),
    [PreloadCollection.DIRECTORIES]: inject(DirectoriesRunner),
  };

  /** @param ended aborts when the agent of the request is no longer signed in. */
  async runRequest(request: PreloadRequest, ended: AbortSignal): Promise<PreloadResult> {
    const { issueSequentialId, collection } = request;
    try {
      return await this.run(request, ended);
    } catch (error) {
      if (ended.aborted) return { code: PreloadResultCode.REPEAT };
      // The answer had an unexpected form or could not be stored. The other downloads go on.
      this.errorTracker.sendError(error, { issueSequentialId, collection });
      return this.failed(collection);
    }
  }

  private async run(request: PreloadRequest, ended: AbortSignal): Promise<PreloadResult> {
    const { issueSequentialId, collection, attempts } = request;
    const issue = await this.issuesDbSource.getIssue(issueSequentialId);
    // The ticket itself comes first, so it could not be loaded. The agent must not take it for kept.
    if (!issue && collection !== PreloadCollection.ISSUE) return this.failed(collection);
    if (!this.collectionsVisibilityService.isNeedToPreload(issue, collection)) {
      return { code: PreloadResultCode.SKIP };
    }
    if (attempts >= this.MAX_ATTEMPTS) {
      const key = 'providers.offline-issues.errors.max-attempts-exceeded';
      return { code: PreloadResultCode.ERROR, message: this.translate.instant(key) as string };
    }
    const runner = this.runners[collection];
    if (runner) return runner.runRequest(request, ended);

    const message = `Unknown collection: ${collection as string}`;
    console.warn(message);
    return { code: PreloadResultCode.SKIP, message };
  }

  private failed(collection: PreloadCollection): PreloadResult {
    return { code: PreloadResultCode.ERROR, message: this.runners[collection]?.errorMessage };
  }
}
