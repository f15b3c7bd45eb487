import { Injectable } from '@angular/core';
import { hasMissingFiles } from '@app/core/shared/files';
import { ActionFilesErrorCode } from '@app/models/offline-actions/error-codes';
import type { QueuedActionFile } from '@app/models/offline-actions/queued-action-file';
import { AsyncUploadQueue } from '@kit/attachments/async-upload-queue';
import type { AttachmentUpload } from '@kit/attachments/attachment-upload';
import { ActionFailure } from './action-failure';

/** Uploads the files of actions, for one action at a time. */
@Injectable({ providedIn: 'root' })
export class ActionFilesUploader {
  private readonly uploadQueue = new AsyncUploadQueue();

  /**
   * Resolves when all files are uploaded, or when the signal aborts.
   * @param onUploaded gets all files with the ids that they have so far, so that none is uploaded twice.
   */
  async upload<F extends QueuedActionFile>(
    files: readonly F[],
    signal: AbortSignal,
    onUploaded: (files: F[]) => void,
  ): Promise<void> {
    if (hasMissingFiles(files)) throw new ActionFailure(ActionFilesErrorCode.FILES_REMOVED);
    const pending = files.filter(({ id }) => !id);
    if (!pending.length || signal.aborted) return;

    const idOf = (file: F) => file.id ?? this.uploadQueue.items[pending.indexOf(file)]?.id;
    let uploaded = 0;
    await this.upToTheEnd(pending, signal, () => {
      const done = this.uploadQueue.items.filter((item) => item.isLoaded()).length;
      if (done > uploaded) onUploaded(files.map((file) => ({ ...file, id: idOf(file) })));
      uploaded = done;
    });
  }

  /** Empties the upload queue in any case, since files are found by their place in it. */
  private async upToTheEnd(
    files: readonly QueuedActionFile[],
    signal: AbortSignal,
    onUpdate: () => void,
  ): Promise<void> {
    const { uploadQueue } = this;
    const ended = new AbortController();
    await new Promise<void>((resolve, reject) => {
      signal.addEventListener('abort', () => resolve(), { signal: ended.signal });
      const updates = uploadQueue.update.subscribe(() => {
        onUpdate();
        const failure = this.failure();
        if (failure) reject(new ActionFailure(failure));
        else if (uploadQueue.isAllFilesLoaded()) resolve();
      });
      ended.signal.addEventListener('abort', () => updates.unsubscribe());
      uploadQueue.pushAttachments(files.map(toUpload));
    }).finally(() => {
      ended.abort();
      uploadQueue.reset();
    });
  }

  private failure(): ActionFilesErrorCode | undefined {
    if (this.uploadQueue.isNetworkErrorsPresent()) return ActionFilesErrorCode.FILE_UPLOAD_NETWORK_ERROR;
    return this.uploadQueue.isServerErrorsPresent() ? ActionFilesErrorCode.FILE_UPLOAD_ERROR : undefined;
  }
}

/** Called only for files that exist on the phone. */
const toUpload = ({ file }: QueuedActionFile): AttachmentUpload => ({
  fileInfo: file!,
  description: '',
  is_public: true,
});
