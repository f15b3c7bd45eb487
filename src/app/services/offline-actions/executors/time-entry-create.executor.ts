import { inject, Injectable } from '@angular/core';
import { IssuesDbSource } from '@app/data/db-sources/issues.db-source';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { TimeEntriesRepository } from '@app/data/repositories/time-entries.repository';
import { buildAsyncActionParams } from '@app/models/offline-actions/async-action-params';
import { TimeEntryCreateErrorCode } from '@app/models/offline-actions/error-codes';
import type { TimeEntryCreateAsyncAction } from '@app/models/offline-actions/time-entry-create.async-action';
import { PreloadCollection } from '@app/services/offline-cache/issue-cache-entry';
import { IssuesCacheService } from '@app/services/offline-cache/issues-cache.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { ActionExecutor } from './action-executor';
import { ActionFailure } from './action-failure';
import type { ActionRun } from './action-run';

@Injectable({ providedIn: 'root' })
export class TimeEntryCreateExecutor extends ActionExecutor<TimeEntryCreateAsyncAction> {
  protected readonly requestErrorCode = TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_ERROR;
  private readonly timeEntriesRepository = inject(TimeEntriesRepository);
  private readonly issuesDbSource = inject(IssuesDbSource);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly issuesCache = inject(IssuesCacheService);
  private readonly permissionsService = inject(PermissionsService);

  protected perform(run: ActionRun<TimeEntryCreateAsyncAction>): Promise<void> {
    return this.createTimeEntry(run);
  }

  private async createTimeEntry(run: ActionRun<TimeEntryCreateAsyncAction>): Promise<void> {
    const { action, signal } = run;
    const body = {
      time_entry: {
        formatted_spent_time: action.formattedSpentTime,
        logged_at: action.loggedAt,
        comment: action.comment,
        custom_parameters: Object.fromEntries(
          action.customParameters.map(({ code, value }) => [code, value]),
        ),
      },
      async_action_params: buildAsyncActionParams(action),
    };
    const { alreadyExecuted } = await this.request(run, () =>
      this.timeEntriesRepository.createIssueTimeEntry(action.issueSequentialId, body, { signal }),
    );
    // The server sends the new entry only once, and that answer got lost: load the entries.
    if (alreadyExecuted) return this.lookFor(action);
    await this.followUp(() => this.actualizeCachedCollection(action.issueSequentialId));
  }

  protected override async loadResult({
    issueSequentialId: issueNumber,
  }: TimeEntryCreateAsyncAction): Promise<void> {
    await this.issuesRepository.refreshIssue(issueNumber);
    const issue = await this.issuesDbSource.getIssue(issueNumber);
    if (issue && this.permissionsService.hasPermission('show_time_entries', issue)) {
      await this.timeEntriesRepository.getIssueTimeEntries(issueNumber);
    }
  }

  protected override refusal(reasons: unknown): ActionFailure {
    return new ActionFailure(codeOf(reasons));
  }

  protected override overtaken(): ActionFailure {
    return new ActionFailure(TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_EARLIER_VERSION_SENT);
  }

  /** The saved time entries count as outdated when the ticket's total differs, so the total is updated. */
  private async actualizeCachedCollection(issueNumber: number): Promise<void> {
    const issue = await this.issuesDbSource.getIssue(issueNumber);
    if (!issue) return;
    const payload = { actualSpentTimeTotal: issue.spent_time_total };
    this.issuesCache.updateIssue(issueNumber, {
      collections: { [PreloadCollection.TIME_ENTRIES]: { payload } },
    });
  }
}

/** If several fields are wrong, the date is named first. */
function codeOf(errors: unknown): TimeEntryCreateErrorCode {
  const { logged_at, custom_parameters } = errors as Record<string, unknown>;
  if (logged_at) return TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_LOGGED_AT_ERROR;
  if (custom_parameters) return TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_CUSTOM_PARAMETERS_ERROR;
  return TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_ERROR;
}
