import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormParameters } from '@app/modals/form-parameters/form-parameters';
import { NewTimeEntryViewModel } from '@app/modals/new-time-entry/new-time-entry.view-model';
import { StatusFormNormalizers } from '@app/modals/status-form/status-form-normalizers';
import { StatusFormViewModel } from '@app/modals/status-form/status-form.view-model';
import { issueFake } from '@app/models/issue.fake';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import type { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { FileInfo } from '@kit/attachments/attachment-upload';

/** What the action's own form makes of it when the agent writes another text and, for a status, adds files. */
export function correctInForm(
  action: AsyncAction,
  text: string,
  files: readonly FileInfo[],
): Promise<AsyncAction> {
  const form = createEnvironmentInjector(
    [AsyncUploadQueue, FormParameters, NewTimeEntryViewModel, StatusFormViewModel],
    TestBed.inject(EnvironmentInjector),
  );
  if (action.type === AsyncActionType.ISSUE_STATUS_CHANGE) return correctStatus(form, action, text, files);
  if (action.type !== AsyncActionType.TIME_ENTRY_CREATE) throw new Error(`No form for a ${action.type}`);

  const entry = form.get(NewTimeEntryViewModel);
  entry.initFromAsyncAction(action);
  entry.handleCommentChange(text);
  entry.loggedAt.set('2024-03-05T12:00:00Z');
  return Promise.resolve(entry.prepareAsyncAction());
}

function correctStatus(
  form: EnvironmentInjector,
  action: IssueStatusChangeAsyncAction,
  comment: string,
  files: readonly FileInfo[],
): Promise<AsyncAction> {
  const issue = issueFake(action.issueSequentialId);
  const change = form.get(StatusFormViewModel);
  change.initFromAsyncAction(action, issue, []);
  change.change({ comment });
  change.queue.pushInitialItems(files.map((fileInfo) => ({ fileInfo, is_public: true })));
  return form
    .get(StatusFormNormalizers)
    .actionOf(action, issue, action.status, action.activitySource, change);
}
