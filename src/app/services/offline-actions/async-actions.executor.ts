import { inject, Injectable } from '@angular/core';
import type { ActionStream, AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { ChecklistItemCheckExecutor } from './executors/checklist-item-check.executor';
import { CommentCreateExecutor } from './executors/comment-create.executor';
import { IssueParameterEditExecutor } from './executors/issue-parameter-edit.executor';
import { StatusChangeExecutor } from './executors/status-change.executor';
import { TimeEntryCreateExecutor } from './executors/time-entry-create.executor';

interface AnyExecutor {
  execute(action$: ActionStream): Promise<void>;
  lookFor(action: AsyncAction): Promise<void>;
}

/** Gives each action to the executor of its kind. */
@Injectable({ providedIn: 'root' })
export class AsyncActionsExecutor {
  private readonly executors: Record<AsyncActionType, AnyExecutor> = {
    [AsyncActionType.COMMENT_CREATE]: inject(CommentCreateExecutor),
    [AsyncActionType.CHECKLIST_ITEM_CHECK]: inject(ChecklistItemCheckExecutor),
    [AsyncActionType.TIME_ENTRY_CREATE]: inject(TimeEntryCreateExecutor),
    [AsyncActionType.ISSUE_PARAMETER_EDIT]: inject(IssueParameterEditExecutor),
    [AsyncActionType.ISSUE_STATUS_CHANGE]: inject(StatusChangeExecutor),
  };

  /**
   * Marks the action as in progress before it returns, so that no other one is started.
   * @param noted resolves when this is stored. Nothing is sent before: after a restart it would be unknown that the
   * server may have the action.
   */
  async executeAction(action$: ActionStream, noted: () => Promise<void> | undefined): Promise<void> {
    const { type, abortController } = action$.value;
    action$.next(action$.value.with({ state: AsyncActionState.IN_PROGRESS }));
    await noted();
    if (!abortController.signal.aborted) await this.executors[type].execute(action$);
  }

  /** Loads what the server has made of an action that the agent gave up. */
  lookFor(action: AsyncAction): Promise<void> {
    return this.executors[action.type].lookFor(action);
  }
}
