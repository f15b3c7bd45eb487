import { inject, Injectable } from '@angular/core';
import { StoreNames } from '@app/core/database/store-names';
import { joinFileUri, safeFileName } from '@app/core/shared/files';
import { type DeviceDirectory, DeviceFiles } from '@device/files/device-files';
import type { PickedFile } from '@kit/attachments/attachment-upload';
import { FileReaderService } from '@kit/services/file-reader.service';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';

const ANDROID_FILES_FOLDER = 'attachments/';

/** The folder of files that must not be deleted by the system: captures, images, files of queued actions. */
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

  /** Replaces a file of the same name. */
  async save(fileName: string, data: Blob | PickedFile): Promise<void> {
    const content = data instanceof Blob ? data : await this.fileReader.readAsBlob(data);
    await this.deviceFiles.write(joinFileUri(this.filesDirectoryUri, fileName), content);
  }

  read(uri: string): Promise<Blob> {
    return this.deviceFiles.read(uri);
  }

  /** Returns false also when the device can't tell. */
  checkFileExists(directoryUri: string, fileName: string): Promise<boolean> {
    return this.deviceFiles.exists(joinFileUri(directoryUri, fileName));
  }

  /**
   * The address of an attachment's copy on the phone. It holds the server's name and the attachment's number, since
   * names repeat and another server may use the same numbers.
   */
  async attachmentUri(id: number, fileName: string): Promise<string> {
    const directoryUri = await this.directoryUri(this.platform.isIos() ? 'documents' : 'external');
    const names = [this.storeNames.serverSuffix, safeFileName(fileName)].filter(Boolean);
    return joinFileUri(directoryUri, `${id}_${safeFileName(names.join('_'))}`);
  }

  async directoryUri(directory: DeviceDirectory): Promise<string> {
    const uri = await this.deviceFiles.directoryUri(directory);
    if (!uri) throw new Error(`This device has no directory "${directory}"`);
    return uri.replace(/\/*$/, '/');
  }
}
