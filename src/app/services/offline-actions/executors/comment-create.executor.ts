import { inject, Injectable } from '@angular/core';
import { HistoryEventsRepository } from '@app/data/repositories/history-events.repository';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { buildAsyncActionParams } from '@app/models/offline-actions/async-action-params';
import type { CommentCreateAsyncAction } from '@app/models/offline-actions/comment-create.async-action';
import { CommentCreateErrorCode } from '@app/models/offline-actions/error-codes';
import { ActionExecutor } from './action-executor';
import { ActionFilesUploader } from './action-files-uploader';
import type { ActionRun } from './action-run';

@Injectable({ providedIn: 'root' })
export class CommentCreateExecutor extends ActionExecutor<CommentCreateAsyncAction> {
  protected readonly requestErrorCode = CommentCreateErrorCode.COMMENT_PUBLISH_ERROR;
  private readonly uploader = inject(ActionFilesUploader);
  private readonly historyEventsRepository = inject(HistoryEventsRepository);
  private readonly issuesRepository = inject(IssuesRepository);

  protected async perform(run: ActionRun<CommentCreateAsyncAction>): Promise<void> {
    await this.uploader.upload(run.action.files, run.signal, (files) => run.publish({ files }));
    await this.createComment(run);
  }

  private async createComment(run: ActionRun<CommentCreateAsyncAction>): Promise<void> {
    const { action, signal } = run;
    const body = {
      content: action.content,
      is_public: action.isPublic,
      send_to_partner: action.sendToPartner,
      public_for_partner: action.publicForPartner,
      temp_attachments_ids: action.files.map(({ id }) => id),
      async_action_params: buildAsyncActionParams(action),
    };
    const number = action.issueSequentialId;
    const { alreadyExecuted } = await this.request(run, () =>
      this.historyEventsRepository.addComment(number, body, { signal }),
    );
    // The ticket's number of comments has not been raised yet.
    if (alreadyExecuted) await this.followUp(() => this.issuesRepository.refreshIssue(number));
  }

  protected override async loadResult({
    issueSequentialId: number,
  }: CommentCreateAsyncAction): Promise<void> {
    await this.historyEventsRepository.loadNewest(number);
    await this.issuesRepository.refreshIssue(number);
  }
}
