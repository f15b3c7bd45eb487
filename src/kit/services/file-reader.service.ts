import { inject, Injectable } from '@angular/core';
import type { PickedFile } from '../attachments/attachment-upload';
import { ErrorTrackerToken } from '../tokens';

/** Reads files into memory. After a failure it reports the error and rejects with the reader's event. */
@Injectable({ providedIn: 'root' })
export class FileReaderService {
  private readonly errorTracker = inject(ErrorTrackerToken);

  getFileReader(): FileReader {
    return new FileReader();
  }

  /** Also reads a file of the phone, which the web view's reader can't do. */
  async readAsArrayBuffer(file: Blob | PickedFile): Promise<ArrayBuffer> {
    if (file instanceof Blob) return (await this.readAs('ArrayBuffer', file)) as ArrayBuffer;
    try {
      return await file.arrayBuffer();
    } catch (error) {
      this.errorTracker.sendError(error, { file });
      throw error;
    }
  }

  readAsDataURL(file: Blob): Promise<string> {
    return this.readAs('DataURL', file) as Promise<string>;
  }

  /** A copy in memory, which stays after the file is deleted. */
  async readAsBlob(file: Blob | PickedFile, type = file.type): Promise<Blob> {
    return new Blob([await this.readAsArrayBuffer(file)], { type });
  }

  readAs(kind: 'ArrayBuffer' | 'DataURL', file: Blob): Promise<FileReader['result']> {
    const reader = this.getFileReader();
    return new Promise((resolve, reject) => {
      reader.onload = () => resolve(reader.result);
      reader.onerror = (event) => {
        this.errorTracker.sendError(event, { file });
        // eslint-disable-next-line @typescript-eslint/prefer-promise-reject-errors -- callers read the event
        reject(event);
      };
      reader[`readAs${kind}`](file);
    });
  }
}
