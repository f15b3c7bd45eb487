import type { Provider } from '@angular/core';
import type { HttpClientResult } from '../http/http-client-result';
import { AttachmentsServiceToken, type KitAttachmentsService } from '../tokens';
import type { AttachmentUpload, AttachmentUploadOptions, FileInfo } from './attachment-upload';

interface RunningUpload {
  name: string;
  options: AttachmentUploadOptions;
  answer: (result: HttpClientResult<{ id: number }>) => void;
  fail: (error: Error) => void;
}

/** Holds every upload until the test answers it. */
export class UploadServerFake implements KitAttachmentsService {
  /** Names in the order in which the files were sent. */
  readonly sent: string[] = [];
  private readonly running: RunningUpload[] = [];
  private lastId = 100;

  provide(): Provider {
    return { provide: AttachmentsServiceToken, useValue: this };
  }

  uploadAttachment(
    attachment: AttachmentUpload,
    options: AttachmentUploadOptions,
  ): Promise<HttpClientResult<{ id: number }>> {
    const { name } = attachment.fileInfo;
    this.sent.push(name);
    return new Promise((answer, fail) => {
      this.running.push({ name, options, answer, fail });
      options.signal?.addEventListener('abort', () => answer(failure(0)));
    });
  }

  /** Names of the uploads that are neither answered nor aborted. */
  get waiting(): string[] {
    return this.running.filter(({ options }) => !options.signal?.aborted).map(({ name }) => name);
  }

  progress(loaded: number, total: number): void {
    this.running[0].options.onUploadProgress?.({ loaded, total });
  }

  accept(): Promise<void> {
    const data = { id: ++this.lastId };
    return this.settle((upload) =>
      upload.answer({ success: true, status: 201, data, context: {}, isNewHttpClientService: true }),
    );
  }

  refuse(status: number): Promise<void> {
    return this.settle((upload) => upload.answer(failure(status)));
  }

  breakDown(): Promise<void> {
    return this.settle((upload) => upload.fail(new Error('The file is gone')));
  }

  /** Settles the oldest upload and lets the queue take note. */
  private async settle(how: (upload: RunningUpload) => void): Promise<void> {
    how(this.running.shift()!);
    await new Promise((resolve) => setTimeout(resolve));
  }
}

function failure(status: number): HttpClientResult<{ id: number }> {
  return { success: false, status, data: null, context: {}, isNewHttpClientService: true };
}

export function fakeFile(name: string, changes: Partial<FileInfo> = {}): AttachmentUpload {
  const type = name.endsWith('.jpg') ? 'image/jpeg' : 'application/pdf';
  const previewUrl = `blob:${name}`;
  return {
    fileInfo: {
      name,
      type,
      previewUrl,
      size: 2048,
      isTooBig: false,
      optimizedBlob: null,
      fileInstance: null,
      ...changes,
    },
  };
}
