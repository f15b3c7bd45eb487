import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';

/**
 * The parameters of a ticket with edits that the server doesn't have yet. A status change is sent after these edits and
 * contains every parameter of its form, so an older value would undo them.
 *
 * @param actions the newest first.
 */
export function withQueuedEdits(
  parameters: readonly CustomParameter[],
  issueNumber: number,
  actions: readonly AsyncAction[],
): CustomParameter[] {
  const edits = actions
    .filter((action) => action.type === AsyncActionType.ISSUE_PARAMETER_EDIT)
    .filter(({ issueSequentialId }) => issueSequentialId === issueNumber);
  return parameters.map((parameter) => {
    const edit = edits.find(({ code }) => code === parameter.code);
    return edit ? { ...parameter, value: edit.value, value_names: edit.valueNames } : parameter;
  });
}

/** A status change that the agent corrects, with the edits that are queued. */
export const withEdits = (
  change: IssueStatusChangeAsyncAction,
  actions: readonly AsyncAction[],
): IssueStatusChangeAsyncAction =>
  actions.reduceRight<IssueStatusChangeAsyncAction>(
    (current, action) =>
      action.type === AsyncActionType.ISSUE_PARAMETER_EDIT ? current.withEdit(action) : current,
    change,
  );
