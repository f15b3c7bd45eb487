import { inject, Injectable } from '@angular/core';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { FileReaderService } from '@kit/services/file-reader.service';

/** Reads a prepared file as it goes to the server or into a copy. */
@Injectable({ providedIn: 'root' })
export class FileDataReader {
  private readonly fileReader = inject(FileReaderService);

  async read({ name, type, optimizedBlob, fileInstance }: FileInfo): Promise<Blob> {
    if (optimizedBlob) return optimizedBlob;
    if (!fileInstance) throw new Error(`The file ${name} is no longer there`);
    return this.fileReader.readAsBlob(fileInstance, type);
  }
}
