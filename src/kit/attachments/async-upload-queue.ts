import { inject, Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import type { HttpClientResult } from '../http/http-client-result';
import { RandomIdGenerator } from '../services/random-id-generator';
import { AttachmentsServiceToken, FileInfoServiceToken, NetworkServiceToken } from '../tokens';
import type { AttachmentUpload } from './attachment-upload';
import { AsyncUploadQueueItem } from './async-upload-queue-item';

type Attachments = readonly AttachmentUpload[] | null | undefined;
type UploadResult = HttpClientResult<{ id: number }> | undefined;

/**
 * Uploads files one after another as temporary attachments. Every form provides its own queue.
 *
 * `update` emits when the list has changed or an upload has ended. It may emit twice for a cancelled upload, so look at
 * the state of the queue and don't count events.
 */
@Injectable()
export class AsyncUploadQueue {
  private readonly attachmentsService = inject(AttachmentsServiceToken);
  private readonly networkService = inject(NetworkServiceToken);
  private readonly fileInfoService = inject(FileInfoServiceToken);
  private readonly randomIdGenerator = inject(RandomIdGenerator);

  private readonly list = signal<readonly AsyncUploadQueueItem[]>([]);
  readonly update = new Subject<void>();

  get items(): readonly AsyncUploadQueueItem[] {
    return this.list();
  }

  pushAttachments(attachments: Attachments): void {
    this.add(attachments, (item) => this.append(item));
  }

  /** Puts each file before the previous one, so the last file of the list is uploaded first. */
  unshiftAttachments(attachments: Attachments): void {
    this.add(attachments, (item) => this.list.update((items) => [item, ...items]));
  }

  /** Adds files without uploading them: they are on the server already, or are uploaded later by a queued action. */
  pushInitialItems(attachments: Attachments): void {
    for (const item of this.itemsOf(attachments)) {
      item.setDone(item.attachment.fileInfo.id);
      this.append(item);
    }
    this.checkPreviewQueue();
    this.update.next();
  }

  /** Doesn't stop a running upload. */
  setInitialItems(attachments: Attachments): void {
    this.list.set([]);
    this.pushInitialItems(attachments);
  }

  deleteItemFromQueue(item: AsyncUploadQueueItem): void {
    item.cancelUpload();
    this.list.update((items) => items.filter((other) => other !== item));
    this.checkQueue();
    this.checkPreviewQueue();
    this.update.next();
  }

  reloadFile(item: AsyncUploadQueueItem): void {
    if (!item.isAnyError() || !this.networkService.hasConnection(true)) return;
    // The old request may still be running, and the file must not be uploaded twice.
    item.cancelUpload();
    item.setNew();
    this.checkQueue();
  }

  reset(): void {
    this.items.forEach((item) => item.cancelUpload());
    this.list.set([]);
    this.update.next();
  }

  checkQueue(): void {
    if (this.isLoadingPresent()) return;
    const next = this.items.find((item) => item.isNew());
    if (next) void this.upload(next);
  }

  /** Loads the next image. Its tile calls this again when that is done. */
  checkPreviewQueue(): void {
    if (this.items.some((item) => item.isPreviewLoading())) return;
    this.items.find((item) => item.isPreviewNew())?.setPreviewLoading();
  }

  queueItem(hash: string): AsyncUploadQueueItem | undefined {
    return this.items.find((item) => item.hash === hash);
  }

  isPresent(): boolean {
    return this.items.length > 0;
  }

  /** True for an empty queue too. */
  isAllFilesLoaded(): boolean {
    return this.items.every((item) => item.isLoaded());
  }

  isServerErrorsPresent(): boolean {
    return this.items.some((item) => item.isServerError());
  }

  isNetworkErrorsPresent(): boolean {
    return this.items.some((item) => item.isNetworkError());
  }

  isAnyErrorsPresent(): boolean {
    return this.items.some((item) => item.isAnyError());
  }

  isLoadingPresent(): boolean {
    return this.items.some((item) => item.isLoading());
  }

  private add(attachments: Attachments, place: (item: AsyncUploadQueueItem) => void): void {
    const added = this.itemsOf(attachments);
    for (const item of added) {
      if (item.attachment.fileInfo.isTooBig) item.setError();
      place(item);
    }
    if (added.length > 0 && !this.networkService.hasConnection(true)) this.failUnfinished();
    this.checkQueue();
    this.checkPreviewQueue();
    this.update.next();
  }

  private append(item: AsyncUploadQueueItem): void {
    this.list.update((items) => [...items, item]);
  }

  private itemsOf(attachments: Attachments): AsyncUploadQueueItem[] {
    return (attachments ?? [])
      .filter((attachment) => attachment?.fileInfo)
      .map((attachment) => {
        const item = new AsyncUploadQueueItem(attachment, this.randomIdGenerator.generate());
        if (!this.fileInfoService.isImageType(attachment.fileInfo.type)) item.setPreviewDone();
        return item;
      });
  }

  /** A running upload goes on. If it succeeds after all, it counts. */
  private failUnfinished(): void {
    this.items.filter((item) => item.isNew() || item.isLoading()).forEach((item) => item.setError(0));
  }

  private async upload(item: AsyncUploadQueueItem): Promise<void> {
    const attempt = new AbortController();
    item.abortController = attempt;
    item.setLoading();

    const result = await this.send(item, attempt.signal);
    if (item.abortController === attempt) settle(item, result);
    this.checkQueue();
    this.update.next();
  }

  /** Without any answer the file itself can't be sent. The next files still can. */
  private async send(item: AsyncUploadQueueItem, signal: AbortSignal): Promise<UploadResult> {
    try {
      return await this.attachmentsService.uploadAttachment(item.attachment, {
        signal,
        onUploadProgress: ({ loaded, total }) => item.updateProgress(loaded, total),
      });
    } catch (error) {
      console.warn('The file could not be read for its upload', error);
      return undefined;
    }
  }
}

/** The login page of a hotel's network also has the status 200, so the answer must hold an id. */
function settle(item: AsyncUploadQueueItem, result: UploadResult): void {
  const id = result?.data?.id;
  if (result?.success && id != null) item.setDone(id);
  else item.setError(result?.status);
}
