import { inject, Injectable } from '@angular/core';
import { ErrorTrackerToken } from '../tokens';

/** Reads local files into memory. A failed read is reported and rejects with the reader's event. */
@Injectable({ providedIn: 'root' })
export class FileReaderService {
  private readonly errorTracker = inject(ErrorTrackerToken);

  getFileReader(): FileReader {
    return new FileReader();
  }

  readAsArrayBuffer(file: Blob): Promise<ArrayBuffer> {
    return this.readAs('ArrayBuffer', file) as Promise<ArrayBuffer>;
  }

  readAsDataURL(file: Blob): Promise<string> {
    return this.readAs('DataURL', file) as Promise<string>;
  }

  /** A copy in memory, which outlives the file. */
  async readAsBlob(file: Blob): Promise<Blob> {
    return new Blob([await this.readAsArrayBuffer(file)], { type: file.type });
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
