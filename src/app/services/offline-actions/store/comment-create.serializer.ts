import { inject, Injectable } from '@angular/core';
import { CommentCreateAction } from '@app/data/entities/async-action.entity';
import { AsyncActionType } from '@app/models/offline-actions/async-action.base';
import { CommentCreateAsyncAction } from '@app/models/offline-actions/comment-create.async-action';
import type {
  QueuedCommentFile,
  QueuedHistoryEventAttachment,
} from '@app/models/offline-actions/queued-action-file';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { AsyncActionSerializer, readAttachments } from './async-action.serializer';

@Injectable({ providedIn: 'root' })
export class CommentCreateSerializer extends AsyncActionSerializer<
  CommentCreateAsyncAction,
  CommentCreateAction
> {
  readonly type = AsyncActionType.COMMENT_CREATE;
  readonly relation = 'commentCreateAction';
  readonly entity = CommentCreateAction;
  protected readonly action = CommentCreateAsyncAction;
  private readonly actionFilesService = inject(ActionFilesService);

  protected override toDetail({ files }: CommentCreateAsyncAction): Partial<CommentCreateAction> {
    return { files: files.map((file) => this.serializeAttachment(file)) };
  }

  protected override async fromDetail({
    files,
  }: CommentCreateAction): Promise<Partial<CommentCreateAsyncAction>> {
    const entries = files as QueuedCommentFile[];
    return { files: await readAttachments(entries, (entry) => this.deserializeAttachment(entry)) };
  }

  private readCopy(fileName: string, shown: QueuedHistoryEventAttachment): Promise<FileInfo | null> {
    const { contentType, fileName: ownName } = shown;
    return this.actionFilesService.readCopy({ fileName, contentType }, ownName);
  }

  private serializeAttachment({
    id,
    fileName,
    historyEventAttachment,
  }: QueuedCommentFile): QueuedCommentFile {
    const { file: _, ...attachment } = historyEventAttachment;
    return { id, fileName, file: null, historyEventAttachment: attachment };
  }

  private async deserializeAttachment({
    id,
    fileName,
    historyEventAttachment: attachment,
  }: QueuedCommentFile): Promise<QueuedCommentFile> {
    const file = id ? null : await this.readCopy(fileName, attachment);
    const shown = file ? { ...attachment, thumbnailUrl: file.previewUrl, file } : attachment;
    return { id, file, fileName, historyEventAttachment: shown };
  }
}
