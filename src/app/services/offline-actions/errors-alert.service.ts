import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import {
  AsyncActionCommonErrorCode,
  ChecklistItemCheckErrorCode,
  CommentCreateErrorCode,
  IssueParameterEditErrorCode,
  IssueStatusChangeErrorCode,
  TimeEntryCreateErrorCode,
} from '@app/models/offline-actions/error-codes';
import { AsyncActionsQueue } from './async-actions.queue';
import { AsyncActionsRetryService } from './async-actions-retry.service';
import { IssueStatusChangeErrorsNormalizer } from './issue-status-change-errors-normalizer';

export interface ErrorAlertButton {
  text: string;
  /** "critic" for a button that deletes something. */
  role?: string;
  handler: () => Promise<void>;
}

export interface ErrorAlertContent {
  header: string;
  body: string;
  buttons: ErrorAlertButton[];
}

/** The texts for each error code. An action with any other code can only be deleted. */
const TEXTS: Record<AsyncActionType, Record<string, string>> = {
  [AsyncActionType.COMMENT_CREATE]: {
    [CommentCreateErrorCode.FILES_REMOVED]: 'files-removed',
    [CommentCreateErrorCode.FILE_UPLOAD_ERROR]: 'comment-publish-error',
    [CommentCreateErrorCode.COMMENT_PUBLISH_ERROR]: 'comment-publish-error',
  },
  [AsyncActionType.CHECKLIST_ITEM_CHECK]: {
    [ChecklistItemCheckErrorCode.FILES_REMOVED]: 'files-removed',
    [ChecklistItemCheckErrorCode.FILE_UPLOAD_ERROR]: 'checklist-item-check-error',
    [ChecklistItemCheckErrorCode.CHECKLIST_ITEM_CHECK_ERROR]: 'checklist-item-check-error',
    [ChecklistItemCheckErrorCode.CHECKLIST_ITEM_CHECK_VALIDATION_ERROR]: 'checklist-item-check-error',
    [ChecklistItemCheckErrorCode.STATE_MISMATCH]: 'checklist-toggle-state-mismatch',
  },
  [AsyncActionType.TIME_ENTRY_CREATE]: {
    [TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_ERROR]: 'time-entry-create-error',
    [TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_LOGGED_AT_ERROR]: 'time-entry-create-logged-at-error',
    [TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_CUSTOM_PARAMETERS_ERROR]:
      'time-entry-create-custom-parameters-error',
    [TimeEntryCreateErrorCode.TIME_ENTRY_CREATE_EARLIER_VERSION_SENT]: 'time-entry-earlier-version-sent',
  },
  [AsyncActionType.ISSUE_PARAMETER_EDIT]: {
    [IssueParameterEditErrorCode.ISSUE_PARAMETER_EDIT_ERROR]: 'issue-parameter-edit-error',
  },
  [AsyncActionType.ISSUE_STATUS_CHANGE]: {
    [IssueStatusChangeErrorCode.FILES_REMOVED]: 'files-removed',
    [IssueStatusChangeErrorCode.FILE_UPLOAD_ERROR]: 'file-upload-error',
    [IssueStatusChangeErrorCode.ISSUE_STATUS_CHANGE_VALIDATION_ERROR]: 'status-change-validation-error',
  },
};

/** Explains a failed action to the agent, with what can be done about it. */
@Injectable({ providedIn: 'root' })
export class ErrorsAlertService {
  private readonly translate = inject(TranslateService);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly asyncActionsRetryService = inject(AsyncActionsRetryService);
  private readonly issueStatusChangeErrorsNormalizer = inject(IssueStatusChangeErrorsNormalizer);

  /** @param offersRetry offers to send the action again after an unknown error too, where nothing else does. */
  resolveErrorContent(action: AsyncAction, offersRetry = false): ErrorAlertContent {
    const name = nameOf(action);
    const text = (part: string) =>
      this.translate.instant(`pages.async-actions.errors.${name ?? 'unknown'}.${part}`) as string;
    return {
      header: text('header'),
      body: this.serversWords(action) || text('body'),
      buttons: [this.deleteButton(action), name || offersRetry ? this.retryButton(action) : this.okButton()],
    };
  }

  /** The server's reasons for refusing the action, if it gave any. */
  serversWords(action: AsyncAction): string | null | undefined {
    switch (action.errorCode) {
      case ChecklistItemCheckErrorCode.CHECKLIST_ITEM_CHECK_VALIDATION_ERROR:
        return (action as Extract<AsyncAction, { itemId: number }>).errors;
      case IssueStatusChangeErrorCode.ISSUE_STATUS_CHANGE_VALIDATION_ERROR:
        return this.issueStatusChangeErrorsNormalizer.normalizeError(
          action as Extract<AsyncAction, { statusId: number }>,
        );
      default:
        return undefined;
    }
  }

  private deleteButton(action: AsyncAction): ErrorAlertButton {
    const handler = () => this.asyncActionsQueue.remove(action);
    return { text: this.translate.instant('button.delete') as string, role: 'critic', handler };
  }

  private retryButton(action: AsyncAction): ErrorAlertButton {
    const handler = () => this.asyncActionsRetryService.handleRetry(action);
    return { text: this.translate.instant('button.retry') as string, handler };
  }

  private okButton(): ErrorAlertButton {
    return { text: this.translate.instant('button.ok') as string, handler: () => Promise.resolve() };
  }
}

function nameOf({ type, errorCode }: AsyncAction): string | undefined {
  if (errorCode === AsyncActionCommonErrorCode.USER_FORCE_LOGGED_OUT) return 'user-force-logged-out';
  return TEXTS[type][errorCode ?? ''];
}
