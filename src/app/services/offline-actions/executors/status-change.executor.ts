import { inject, Injectable } from '@angular/core';
import { IssueStatusesApiSource } from '@app/data/api-sources/issue-statuses.api-source';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { ServerOrLocal } from '@app/data/repositories/server-or-local';
import { buildAsyncActionParams } from '@app/models/offline-actions/async-action-params';
import { IssueStatusChangeErrorCode } from '@app/models/offline-actions/error-codes';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import type { QueuedStatusFile } from '@app/models/offline-actions/queued-action-file';
import { PreloadCollection } from '@app/services/offline-cache/issue-cache-entry';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { TranslateService } from '@ngx-translate/core';
import { ActionExecutor } from './action-executor';
import { ActionFailure } from './action-failure';
import { ActionFilesUploader } from './action-files-uploader';
import type { ActionRun } from './action-run';
import { OwnParameters } from './own-parameters';

@Injectable({ providedIn: 'root' })
export class StatusChangeExecutor extends ActionExecutor<IssueStatusChangeAsyncAction> {
  protected readonly requestErrorCode = IssueStatusChangeErrorCode.ISSUE_STATUS_CHANGE_ERROR;
  private readonly uploader = inject(ActionFilesUploader);
  private readonly issueStatusesApiSource = inject(IssueStatusesApiSource);
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly ownParameters = inject(OwnParameters);
  private readonly serverOrLocal = inject(ServerOrLocal);
  private readonly translate = inject(TranslateService);
  private readonly preloadsQueue = inject(PreloadsQueueService);

  protected async perform(
    run: ActionRun<IssueStatusChangeAsyncAction>,
  ): Promise<Partial<IssueStatusChangeAsyncAction>> {
    const onUploaded = (attachments: QueuedStatusFile[]) => run.publish({ attachments });
    await this.uploader.upload(run.action.attachments, run.signal, onUploaded);
    return this.changeStatus(run);
  }

  private async changeStatus(
    run: ActionRun<IssueStatusChangeAsyncAction>,
  ): Promise<Partial<IssueStatusChangeAsyncAction>> {
    const parameters = await this.parametersToSend(run.action);
    const answer = await this.request(run, () => this.send(run, parameters));
    // The answer to a repeated request lacks the ticket.
    if (answer.alreadyExecuted) {
      await this.lookFor(run.action);
      return {};
    }
    await this.followUp(() => this.invalidateCache(run.action));
    return { executeResult: { updatedIssue: answer } };
  }

  protected override loadResult(action: IssueStatusChangeAsyncAction): Promise<void> {
    this.invalidateCache(action);
    return this.issuesRepository.refreshIssue(action.issueSequentialId);
  }

  protected override refusal(reasons: unknown): ActionFailure {
    return new ActionFailure(IssueStatusChangeErrorCode.ISSUE_STATUS_CHANGE_VALIDATION_ERROR, reasons);
  }

  protected override overtaken(run: ActionRun<IssueStatusChangeAsyncAction>): ActionFailure {
    void this.followUp(() => this.invalidateCache(run.action));
    // The earlier version has used the uploaded files, so they are uploaded again from the copies.
    run.publish({ attachments: run.action.attachments.map(notUploaded) });
    const message = this.translate.instant('pages.async-actions.errors.earlier-version-sent') as string;
    return new ActionFailure(IssueStatusChangeErrorCode.ISSUE_STATUS_CHANGE_VALIDATION_ERROR, {
      base: [message],
      earlier_version_sent: true,
    });
  }

  /** The form sends all its parameters, also those that the agent left alone. */
  private async parametersToSend(action: IssueStatusChangeAsyncAction): Promise<object> {
    const { customParameters, openedParameters, issueSequentialId, unsentEdits = [] } = action;
    if (!openedParameters || !Object.keys(customParameters).length) return customParameters;
    const shown = unsentEdits.filter((edit) => action.contains(edit));
    const later = unsentEdits.filter((edit) => !action.contains(edit) && edit.mayHaveArrived);
    const opened = { ...openedParameters, ...oldValues(shown) };
    const own = await this.ownParameters.toSend(issueSequentialId, opened, customParameters, {
      tried: Object.fromEntries(shown.map(({ code, value }) => [code, value])),
      replaced: oldValues(later),
    });
    if (!own) throw new ActionFailure(this.requestErrorCode);
    return own;
  }

  /** The server answers with the changed ticket. */
  private send({ action, signal }: ActionRun<IssueStatusChangeAsyncAction>, custom_parameters: object) {
    const status = {
      status_id: action.statusId,
      comment: action.comment ?? undefined,
      is_public: action.isPublic,
      custom_parameters,
      is_async: true,
      attachments: normalizeAttachments(action.attachments),
      activity_source: action.activitySource,
      delay_to: action.delayTo ?? undefined,
      time_entry: action.timeEntry ?? undefined,
      assignee_id: action.assignee?.id,
      group_id: action.group?.id,
      async_action_params: buildAsyncActionParams(action),
    };
    return this.serverOrLocal.change(
      () => this.issueStatusesApiSource.updateStatus(action.issueSequentialId, status, { signal }),
      (answer, asked) => this.issuesRepository.keep(answer, asked),
    );
  }

  private invalidateCache({ issueSequentialId, timeEntry }: IssueStatusChangeAsyncAction): void {
    const collections = [PreloadCollection.STATUSES, PreloadCollection.ASSIGNEES];
    if (timeEntry) collections.push(PreloadCollection.TIME_ENTRIES);
    this.preloadsQueue.reloadCollections(issueSequentialId, collections);
  }
}

const oldValues = (edits: readonly IssueParameterEditAsyncAction[]): Record<string, unknown> =>
  Object.fromEntries(edits.map(({ code, oldValue }) => [code, oldValue]));

const notUploaded = (entry: QueuedStatusFile): QueuedStatusFile => ({
  ...entry,
  id: undefined,
  file: entry.file && { ...entry.file, id: undefined },
});

function normalizeAttachments(
  attachments: readonly QueuedStatusFile[],
): Record<string, { id?: number; is_public: boolean }> {
  return Object.fromEntries(
    attachments.map(({ id, isPublic }, index) => [index, { id, is_public: isPublic }]),
  );
}
