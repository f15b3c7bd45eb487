import { inject, Injectable } from '@angular/core';
import { IssueStatusChangeAction } from '@app/data/entities/async-action.entity';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { IssueStatusChangeAsyncAction } from '@app/models/offline-actions/issue-status-change.async-action';
import type { QueuedStatusFile } from '@app/models/offline-actions/queued-action-file';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionSerializer, readAttachments } from './async-action.serializer';

@Injectable({ providedIn: 'root' })
export class StatusChangeSerializer extends AsyncActionSerializer<
  IssueStatusChangeAsyncAction,
  IssueStatusChangeAction
> {
  readonly type = AsyncActionType.ISSUE_STATUS_CHANGE;
  readonly relation = 'issueStatusChangeAction';
  readonly entity = IssueStatusChangeAction;
  protected readonly action = IssueStatusChangeAsyncAction;
  private readonly actionFilesService = inject(ActionFilesService);

  protected override toDetail({
    attachments,
  }: IssueStatusChangeAsyncAction): Partial<IssueStatusChangeAction> {
    return { attachments: attachments.map((attachment) => ({ ...attachment, file: null })) };
  }

  protected override async fromDetail({
    attachments,
  }: IssueStatusChangeAction): Promise<Partial<IssueStatusChangeAsyncAction>> {
    const entries = attachments as QueuedStatusFile[] | null;
    return { attachments: await readAttachments(entries, (entry) => this.deserializeAttachment(entry)) };
  }

  /** Files that are uploaded already are read too, for the status form. */
  private async deserializeAttachment(entry: QueuedStatusFile): Promise<QueuedStatusFile> {
    const file = await this.actionFilesService.readCopy(entry);
    return { ...entry, file: file && { ...file, id: entry.id } };
  }
}
