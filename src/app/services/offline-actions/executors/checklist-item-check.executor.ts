import { inject, Injectable } from '@angular/core';
import { refusalText } from '@app/core/ui/refusal-text';
import type { UpdatedItemAnswer } from '@app/data/api-sources/check-list-items.api-source';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { buildAsyncActionParams } from '@app/models/offline-actions/async-action-params';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { ChecklistItemCheckErrorCode } from '@app/models/offline-actions/error-codes';
import { ActionExecutor } from './action-executor';
import { ActionFailure } from './action-failure';
import { ActionFilesUploader } from './action-files-uploader';
import type { ActionRun } from './action-run';

@Injectable({ providedIn: 'root' })
export class ChecklistItemCheckExecutor extends ActionExecutor<ChecklistItemCheckAsyncAction> {
  protected readonly requestErrorCode = ChecklistItemCheckErrorCode.CHECKLIST_ITEM_CHECK_ERROR;
  private readonly uploader = inject(ActionFilesUploader);
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);

  protected async perform(run: ActionRun<ChecklistItemCheckAsyncAction>): Promise<void> {
    await this.uploader.upload(run.action.files ?? [], run.signal, (files) => run.publish({ files }));
    await this.toggleChecklistItem(run);
  }

  private async toggleChecklistItem(run: ActionRun<ChecklistItemCheckAsyncAction>): Promise<void> {
    const { action, signal } = run;
    const body = {
      item_parameters: itemParameters(action),
      activity_source: action.activitySource,
      async_action_params: buildAsyncActionParams(action),
      action_type: 'check',
    };
    const options = { signal, errorHandleCodes: [500] };
    const { issueSequentialId, itemId } = action;
    const answer = await this.request(run, () =>
      this.checkListItemsRepository.performCheckListItem(issueSequentialId, itemId, body, options),
    );
    // The server sends the checked point only once, and that answer got lost: load the point.
    if (answer.alreadyExecuted && !answer.updatedItem) await this.lookFor(action);
  }

  /** The point of a failed check may be gone, so its list loads everything again. */
  protected override loadResult({
    issueSequentialId,
    itemId,
    state,
  }: ChecklistItemCheckAsyncAction): unknown {
    return state === AsyncActionState.ERROR
      ? undefined
      : this.checkListItemsRepository.getCheckListItem(issueSequentialId, itemId);
  }

  protected override refusal(reasons: unknown, answer: UpdatedItemAnswer | null): ActionFailure {
    if (answer?.state_mismatch_error) return new ActionFailure(ChecklistItemCheckErrorCode.STATE_MISMATCH);
    const code = ChecklistItemCheckErrorCode.CHECKLIST_ITEM_CHECK_VALIDATION_ERROR;
    return new ActionFailure(code, refusalText(reasons));
  }
}

/** Leaves out parameters that the agent neither saw nor entered, since the server would empty them. */
function itemParameters(action: ChecklistItemCheckAsyncAction): object {
  const { text, string, quantity, files, completionOptionId: completion_option_id } = action;
  const entered = { text, string, quantity, files: files?.map(({ id }) => id) };
  const known = Object.entries(entered).filter(([, value]) => value != null);
  return { ...(Object.fromEntries(known) as object), completion_option_id };
}
