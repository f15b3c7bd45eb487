import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { ActionFilesService } from '@app/services/offline-actions/action-files.service';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { DeviceFiles } from '@device/files/device-files';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { CapturesService } from './captures.service';
import { FilesManagerService } from './files-manager.service';

/** Never counted or deleted: the web view's data, the document store and the system's folders. */
const EXCLUDED_FILES_PATTERNS = [
  /WebKit/,
  /WebView/,
  /loki_/,
  /NoCloud/,
  /oat_primary/,
  /data$/,
  /WKFileUploadPanel/,
  /BlobRegistryFiles/,
  /Crash%20Reports/,
];

/** The system lists the app's files under this path, the app knows them under a shorter one. */
const PRIVATE_IOS_PATH = 'file:///private/var/';
const PUBLIC_IOS_PATH = 'file:///var/';

/** Measures and deletes the files that the app has stored, except those that are still to be sent. */
@Injectable({ providedIn: 'root' })
export class FilesStorageService {
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly filesManagerService = inject(FilesManagerService);
  private readonly asyncActionsQueue = inject(AsyncActionsQueue);
  private readonly actionFilesService = inject(ActionFilesService);
  private readonly capturesService = inject(CapturesService);
  private readonly platform = inject(PlatformDefinitionService);
  private readonly errorTracker = inject(ErrorTrackerService);

  /** In bytes. Returns nothing when a file can't be measured. */
  async calculate(): Promise<number> {
    const sizes = await this.forEachFile(async (uri) => (await this.deviceFiles.stat(uri)).size);
    return sizes.reduce((total, size) => total + size, 0);
  }

  async clear(): Promise<void> {
    await this.forEachFile((uri) => this.deviceFiles.delete(uri));
  }

  /** Returns nothing after a failure, which is reported. */
  private async forEachFile<T>(work: (uri: string) => Promise<T>): Promise<T[]> {
    let filePaths: string[] = [];
    try {
      filePaths = await this.filesPaths();
      return await Promise.all(filePaths.map(work));
    } catch (error) {
      this.errorTracker.sendError(error, { filePaths, directories: await this.platformDirectories() });
      return [];
    }
  }

  private async filesPaths(): Promise<string[]> {
    const directories = await this.platformDirectories();
    const entries = await Promise.all(directories.map((directory) => this.directoryFiles(directory)));
    const waiting = [
      ...(await this.actionFilesService.waitingFilesUris()),
      ...this.asyncActionsQueue.filesUris(),
      ...this.capturesService.unsentUris,
    ];
    const spared = new Set(waiting.map(comparable));
    return entries.flat().filter((uri) => !spared.has(comparable(uri)) && !isExcluded(uri));
  }

  private async directoryFiles(directoryPath: string): Promise<string[]> {
    try {
      return await this.deviceFiles.list(directoryPath);
    } catch (error) {
      this.errorTracker.sendError(error, { directoryPath, directories: await this.platformDirectories() });
      return [];
    }
  }

  private async platformDirectories(): Promise<string[]> {
    const isIos = this.platform.isIos();
    const names = isIos ? (['temporary', 'documents'] as const) : (['cache', 'external'] as const);
    const uris = await Promise.all(names.map((name) => this.deviceFiles.directoryUri(name)));
    // On iOS the app's own files lie in the documents folder.
    const { filesDirectoryUri } = this.filesManagerService;
    return [...uris, isIos ? undefined : filesDirectoryUri].filter(Boolean) as string[];
  }
}

/** Two addresses of the same file may differ in which characters are encoded. */
function comparable(uri: string): string {
  return decodeURIComponent(uri).replace(PRIVATE_IOS_PATH, PUBLIC_IOS_PATH);
}

/** The address of a folder ends in a slash, which is not part of its name. */
function isExcluded(uri: string): boolean {
  const address = uri.replace(/\/$/, '');
  return EXCLUDED_FILES_PATTERNS.some((pattern) => pattern.test(address));
}
