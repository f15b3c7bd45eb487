import { signal } from '@angular/core';
import type { AttachmentUpload } from './attachment-upload';
import { PreviewState, UploadState } from './upload-state';

/** A file in the upload queue. Its states are signals. */
export class AsyncUploadQueueItem {
  progress = 0;
  id?: number;
  abortController?: AbortController;

  private readonly uploadState = signal(UploadState.New);
  private readonly imageState = signal(PreviewState.New);

  constructor(
    readonly attachment: AttachmentUpload,
    readonly hash: string,
  ) {}

  get state(): UploadState {
    return this.uploadState();
  }

  get previewState(): PreviewState {
    return this.imageState();
  }

  isNew(): boolean {
    return this.state === UploadState.New;
  }

  isLoading(): boolean {
    return this.state === UploadState.Loading;
  }

  isLoaded(): boolean {
    return this.state === UploadState.Done;
  }

  isServerError(): boolean {
    return this.state === UploadState.ServerError;
  }

  isNetworkError(): boolean {
    return this.state === UploadState.NetworkError;
  }

  isAnyError(): boolean {
    return this.isServerError() || this.isNetworkError();
  }

  isPreviewNew(): boolean {
    return this.previewState === PreviewState.New;
  }

  isPreviewLoading(): boolean {
    return this.previewState === PreviewState.Loading;
  }

  isPreviewDone(): boolean {
    return this.previewState === PreviewState.Done;
  }

  /** Without a total the last figure stays. */
  updateProgress(loaded: number, total?: number): void {
    if (total) this.progress = Math.round((100 * loaded) / total);
  }

  setDone(id: number | undefined): void {
    this.progress = 100;
    this.uploadState.set(UploadState.Done);
    this.id = id;
  }

  setNew(): void {
    this.progress = 0;
    this.uploadState.set(UploadState.New);
  }

  setLoading(): void {
    this.uploadState.set(UploadState.Loading);
  }

  setError(status?: number): void {
    this.uploadState.set(status === 0 ? UploadState.NetworkError : UploadState.ServerError);
    this.progress = 0;
  }

  setPreviewLoading(): void {
    this.imageState.set(PreviewState.Loading);
  }

  setPreviewDone(): void {
    this.imageState.set(PreviewState.Done);
  }

  /** Whatever the request still returns is ignored. */
  cancelUpload(): void {
    this.abortController?.abort();
    this.abortController = undefined;
  }
}
