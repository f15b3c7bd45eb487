import { inject, Injectable } from '@angular/core';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { TextNormalizer } from '@app/core/shared/text-normalizer';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import type { Issue } from '@app/models/issue';
import {
  CommentCreateAsyncAction,
  type QueuedCommentAuthor,
} from '@app/models/offline-actions/comment-create.async-action';
import type { QueuedActionFile, QueuedCommentFile } from '@app/models/offline-actions/queued-action-file';
import { FileInfoService } from '@app/services/files/file-info.service';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { TranslateService } from '@ngx-translate/core';
import type { NewEvent } from './new-event';

/** Queues comments with copies of their files. */
@Injectable({ providedIn: 'root' })
export class CommentSender {
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly fileInfoService = inject(FileInfoService);
  private readonly actionFilesService = inject(ActionFilesService);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly translate = inject(TranslateService);

  private readonly LOADER_SHOW_FILESIZES_LIMIT = 10 * 1024 * 1024;

  /** Resolves when the comment is stored. Rejects when a file can't be copied; nothing is queued then. */
  async send({ sequential_id, title }: Issue, event: NewEvent): Promise<void> {
    const { isPublic, sendToPartner, publicForPartner } = event;
    const files = await this.prepareFiles(event);
    const action = new CommentCreateAsyncAction().initializeFromComment({
      ...{ isPublic, sendToPartner, publicForPartner, files },
      content: this.newCommentText(event),
      issueSequentialId: sequential_id,
      issueTitle: title,
      author: this.author,
    });
    this.asyncActionsQueue.add(action);
    await this.asyncActionsQueue.whenStored(action);
  }

  private async prepareFiles({ files, isPublic }: NewEvent): Promise<QueuedCommentFile[]> {
    const copy = () => this.actionFilesService.copyFiles(files);
    const size = files.reduce((total, file) => total + file.size, 0);
    const message = this.translate.instant('providers.loader-provider.preparing-files') as string;
    const isLong = size > this.LOADER_SHOW_FILESIZES_LIMIT;
    const copies = await (isLong ? this.loaderProvider.during(copy, { message }) : copy());
    return copies.map((copied) => this.asCommentFile(copied, isPublic));
  }

  private asCommentFile(copied: QueuedActionFile, isPublic: boolean): QueuedCommentFile {
    const { id } = copied;
    const file = copied.file!;
    const { name: fileName, size, type: contentType, previewUrl: thumbnailUrl } = file;
    const isImage = this.fileInfoService.isImageType(contentType);
    const shown = { id, fileName, isImage, isPublic, size, contentType, thumbnailUrl };
    return { ...copied, historyEventAttachment: { ...shown, file: file.localURL ? file : null } };
  }

  private newCommentText({ text, files }: NewEvent): string {
    if (!text.trim() && files.length) {
      return this.translate.instant('pages.history-events.new-comment-form.files-added') as string;
    }
    return TextNormalizer.replaceLineWrap(text);
  }

  private get author(): QueuedCommentAuthor {
    const { id, sequential_id: sequentialId, name: fullName } = this.currentUserProvider.user!;
    return { id, sequentialId, fullName, type: 'Employee', isCurrentUser: true };
  }
}
