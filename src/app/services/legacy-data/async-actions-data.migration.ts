import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { type AsyncActionState, AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { CommentCreateAsyncAction } from '@app/models/offline-actions/comment-create.async-action';
import { CommentCreateErrorCode } from '@app/models/offline-actions/error-codes';
import type { QueuedHistoryEventAttachment } from '@app/models/offline-actions/queued-action-file';
import { AsyncActionsDbSource } from '@app/services/offline-actions/store/async-actions.db-source';

const MIGRATED_KEY = 'ASYNC_ACTIONS_MIGRATED';

/** The place of each code is the number that earlier versions stored. */
const ERROR_CODES = [
  CommentCreateErrorCode.UNKNOWN,
  CommentCreateErrorCode.FILES_REMOVED,
  CommentCreateErrorCode.FILE_UPLOAD_ERROR,
  CommentCreateErrorCode.COMMENT_PUBLISH_ERROR,
  CommentCreateErrorCode.FILE_UPLOAD_NETWORK_ERROR,
];

interface LegacyAction {
  id: string;
  type: string;
  state: AsyncActionState;
  createdAt: number | string;
  finishedAt?: number | string | null;
  errorCode?: number | null;
  files?: { id?: number; historyEventAttachment?: QueuedHistoryEventAttachment }[];
}

/** Moves queued actions from the document store, where earlier versions kept them, into the tables. */
@Injectable({ providedIn: 'root' })
export class AsyncActionsDataMigration {
  private readonly dbService = inject(DbService);
  private readonly asyncActionsDbSource = inject(AsyncActionsDbSource);
  private readonly errorTracker = inject(ErrorTrackerService);

  async migrate(): Promise<void> {
    if (localStorage.getItem(MIGRATED_KEY)) return;
    const legacyActions = this.dbService.asyncActionsCollection;
    for (const action of legacyActions.find({ state: { $ne: 'success' } })) {
      const comment = this.read(action as unknown as LegacyAction);
      // If the database refuses it, the comment stays in the document store until the next start.
      if (comment) await this.asyncActionsDbSource.save(comment);
    }
    legacyActions.removeDataOnly();
    localStorage.setItem(MIGRATED_KEY, 'true');
  }

  /** An unreadable action is dropped, since it would fail at every start. */
  private read(action: LegacyAction): CommentCreateAsyncAction | undefined {
    try {
      return commentOf(action);
    } catch (error) {
      this.errorTracker.sendError(error, { id: action.id, type: action.type });
      return undefined;
    }
  }
}

/** Earlier versions queued only comments. */
function commentOf(action: LegacyAction): CommentCreateAsyncAction {
  const { id, type, state, createdAt, finishedAt, errorCode, files = [], ...comment } = action;
  if (type !== `${AsyncActionType.COMMENT_CREATE}`) throw new Error(`No earlier version queued a ${type}`);
  return Object.assign(new CommentCreateAsyncAction(), comment, {
    id,
    state,
    createdAt: new Date(createdAt),
    finishedAt: finishedAt ? new Date(finishedAt) : null,
    errorCode: ERROR_CODES[errorCode ?? -1] ?? null,
    publicForPartner: false,
    files: files.flatMap(({ id: attachmentId, historyEventAttachment: attachment }) =>
      attachment
        ? { id: attachmentId, file: null, fileName: attachment.fileName, historyEventAttachment: attachment }
        : [],
    ),
  });
}
