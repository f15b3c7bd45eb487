import { inject, Injectable } from '@angular/core';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { buildAsyncActionParams } from '@app/models/offline-actions/async-action-params';
import { IssueParameterEditErrorCode } from '@app/models/offline-actions/error-codes';
import type { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { PreloadCollection } from '@app/services/offline-cache/issue-cache-entry';
import { PreloadsQueueService } from '@app/services/offline-cache/preloads-queue.service';
import { ActionExecutor } from './action-executor';
import { ActionFailure } from './action-failure';
import type { ActionRun } from './action-run';
import { OwnParameters } from './own-parameters';

@Injectable({ providedIn: 'root' })
export class IssueParameterEditExecutor extends ActionExecutor<IssueParameterEditAsyncAction> {
  protected readonly requestErrorCode = IssueParameterEditErrorCode.ISSUE_PARAMETER_EDIT_ERROR;
  private readonly issuesRepository = inject(IssuesRepository);
  private readonly ownParameters = inject(OwnParameters);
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
      custom_parameters: await this.parameterToSend(action),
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
   * Lists and formatted texts are sent as a whole. Any other value is one that the agent has chosen, and counts unless they
   * have chosen another one since.
   */
  private async parameterToSend({
    code,
    fieldType,
    issueSequentialId,
    oldValue,
    value,
    mayBeReplaced,
  }: IssueParameterEditAsyncAction): Promise<object> {
    const [opened, edited] = [{ [code]: oldValue }, { [code]: value }];
    if (!fieldType.startsWith('ftmultiselect') && fieldType !== 'fttext' && !mayBeReplaced) return edited;
    const replaced = mayBeReplaced ? opened : {};
    const own = await this.ownParameters.toSend(issueSequentialId, opened, edited, { replaced });
    if (!own) throw new ActionFailure(this.requestErrorCode);
    return own;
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
