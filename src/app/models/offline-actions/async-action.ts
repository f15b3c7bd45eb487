import type { Observable } from 'rxjs';
import type { AsyncActionBase } from './async-action.base';
import type { ChecklistItemCheckAsyncAction } from './checklist-item-check.async-action';
import type { CommentCreateAsyncAction } from './comment-create.async-action';
import type { IssueParameterEditAsyncAction } from './issue-parameter-edit.async-action';
import type { IssueStatusChangeAsyncAction } from './issue-status-change.async-action';
import type { TimeEntryCreateAsyncAction } from './time-entry-create.async-action';

export type AsyncAction =
  | CommentCreateAsyncAction
  | ChecklistItemCheckAsyncAction
  | TimeEntryCreateAsyncAction
  | IssueParameterEditAsyncAction
  | IssueStatusChangeAsyncAction;

export type ActionOfType<T extends AsyncAction['type']> = Extract<AsyncAction, { type: T }>;

/** The latest version of an action. Only the queue and the run that sends the action set it. */
export interface ActionStream<A extends AsyncActionBase = AsyncAction> extends Observable<A> {
  readonly value: A;
  next(action: A): void;
}
