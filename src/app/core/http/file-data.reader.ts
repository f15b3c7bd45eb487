import { inject, Injectable } from '@angular/core';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { FileReaderService } from '@kit/services/file-reader.service';

/** Reads the bytes of a prepared file, to send or to copy them. */
@Injectable({ providedIn: 'root' })
export class FileDataReader {
  private readonly fileReader = inject(FileReaderService);

  async read({ name, type, optimizedBlob, fileInstance }: FileInfo): Promise<Blob> {
    if (optimizedBlob) return optimizedBlob;
    if (!fileInstance) throw new Error(`The file ${name} is no longer there`);
    return this.fileReader.readAsBlob(fileInstance, type);
  }
}
