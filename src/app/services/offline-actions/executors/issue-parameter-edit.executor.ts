import { inject, Injectable } from '@angular/core';
import { withOwnChanges } from '@app/core/records/own-changes';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { buildAsyncActionParams } from '@app/models/offline-actions/async-action-params';
import { IssueParameterEditErrorCode } from '@app/models/offline-actions/error-codes';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { PreloadCollection } from '@app/services/offline-cache/issue-cache-entry';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { ActionExecutor } from './action-executor';
import { ActionFailure } from './action-failure';
import type { ActionRun } from './action-run';

@Injectable({ providedIn: 'root' })
export class IssueParameterEditExecutor extends ActionExecutor<IssueParameterEditAsyncAction> {
  protected readonly requestErrorCode = IssueParameterEditErrorCode.ISSUE_PARAMETER_EDIT_ERROR;
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly preloadsQueue = inject(PreloadsQueueService);

  protected perform(
    run: ActionRun<IssueParameterEditAsyncAction>,
  ): Promise<Partial<IssueParameterEditAsyncAction>> {
    return this.editIssueParameter(run);
  }

  private async editIssueParameter(
    run: ActionRun<IssueParameterEditAsyncAction>,
  ): Promise<Partial<IssueParameterEditAsyncAction>> {
    const { action, signal } = run;
    const body = {
      custom_parameters: { [action.code]: await this.valueToSend(run) },
      async_action_params: buildAsyncActionParams(action),
    };
    const { issueSequentialId: number } = action;
    const updatedIssue = await this.request(run, () =>
      this.issuesRepository.updateCustomParameters(number, body, { signal }),
    );
    if (updatedIssue.sequential_id) {
      await this.followUp(() => this.reloadForms(action));
      return { executeResult: { updatedIssue } };
    }
    // The answer to a repeated request may lack the ticket.
    await this.lookFor(action);
    return {};
  }

  /**
   * Lists and formatted texts are sent as a whole, perhaps hours after the edit, and must not undo what others have
   * written since. A list gets only the agent's own changes. What becomes of a text the agent decides: sent once more, it
   * takes the place of the other.
   */
  private async valueToSend(run: ActionRun<IssueParameterEditAsyncAction>): Promise<unknown> {
    const { code, fieldType, issueSequentialId, oldValue, value } = run.action;
    const isList = fieldType.startsWith('ftmultiselect');
    if (!isList && fieldType !== 'fttext') return value;
    const issue = await this.issuesRepository.getLatestIssue(issueSequentialId);
    if (!issue) throw new ActionFailure(this.requestErrorCode);

    const latest = issue.parameters.find((parameter) => parameter.code === code)?.value;
    if (isList) return withOwnChanges({ value: latest }, { value: oldValue }, { value }).value;
    if ([oldValue, value].some((known) => (known ?? '') === (latest ?? ''))) return value;
    run.publish({ oldValue: latest });
    throw new ActionFailure(IssueParameterEditErrorCode.CHANGED_MEANWHILE);
  }

  protected override loadResult(action: IssueParameterEditAsyncAction): Promise<void> {
    this.reloadForms(action);
    return this.issuesRepository.refreshIssue(action.issueSequentialId);
  }

  /** The stored status forms may have changed with the parameter. */
  private reloadForms({ issueSequentialId }: IssueParameterEditAsyncAction): void {
    this.preloadsQueue.reloadCollections(issueSequentialId, [PreloadCollection.STATUSES]);
  }
}
