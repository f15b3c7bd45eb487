import { inject, Injectable } from '@angular/core';
import { StoreNames } from '@app/core/database/store-names';
import { joinFileUri, safeFileName } from '@app/core/shared/files';
import { type DeviceDirectory, DeviceFiles } from '@device/files/device-files';
import type { PickedFile } from '@kit/attachments/attachment-upload';
import { FileReaderService } from '@kit/services/file-reader.service';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';

const ANDROID_FILES_FOLDER = 'attachments/';

/** Owns the directory of the files that the app must still have later: captures, cached images, queued files. */
@Injectable({ providedIn: 'root' })
export class FilesManagerService {
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly fileReader = inject(FileReaderService);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly storeNames = inject(StoreNames);

  /** Ends in "/". Empty until the service is initialized. */
  filesDirectoryUri = '';

  async initialize(): Promise<void> {
    if (this.platform.isIos()) {
      this.filesDirectoryUri = await this.directoryUri('documents');
      return;
    }
    const uri = (await this.directoryUri('data')) + ANDROID_FILES_FOLDER;
    await this.deviceFiles.createDirectory(uri);
    this.filesDirectoryUri = uri;
  }

  /** A file that has the name already is replaced. */
  async save(fileName: string, data: Blob | PickedFile): Promise<void> {
    const content = data instanceof Blob ? data : await this.fileReader.readAsBlob(data);
    await this.deviceFiles.write(joinFileUri(this.filesDirectoryUri, fileName), content);
  }

  read(uri: string): Promise<Blob> {
    return this.deviceFiles.read(uri);
  }

  /** False as well when the device can't tell. */
  checkFileExists(directoryUri: string, fileName: string): Promise<boolean> {
    return this.deviceFiles.exists(joinFileUri(directoryUri, fileName));
  }

  /**
   * Where the copy of a server's attachment lies, whoever fetches it first. Names are typed by people outside,
   * and two attachments may share one. Numbers are the server's: another one could put its file in place of this one's.
   */
  async attachmentUri(id: number, fileName: string): Promise<string> {
    const directoryUri = await this.directoryUri(this.platform.isIos() ? 'documents' : 'external');
    const names = [this.storeNames.serverMark, safeFileName(fileName)].filter(Boolean);
    return joinFileUri(directoryUri, `${id}_${safeFileName(names.join('_'))}`);
  }

  async directoryUri(directory: DeviceDirectory): Promise<string> {
    const uri = await this.deviceFiles.directoryUri(directory);
    if (!uri) throw new Error(`This device has no directory "${directory}"`);
    return uri.replace(/\/*$/, '/');
  }
}
