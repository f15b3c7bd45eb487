import { inject, Injectable } from '@angular/core';
import { FileDataReader } from '@app/core/http/file-data.reader';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { joinFileUri, safeFileName } from '@app/core/shared/files';
import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { filesOf, type QueuedActionFile } from '@app/models/offline-actions/queued-action-file';
import { CapturesService } from '@app/services/files/captures.service';
import { FileInfoService } from '@app/services/files/file-info.service';
import { PhotoQuality } from '@app/services/files/file-intake-options';
import { FilesManagerService } from '@app/services/files/files-manager.service';
import { DeviceFiles } from '@device/files/device-files';
import type { FileInfo } from '@kit/attachments/attachment-upload';
import { WaitingFilesRegistry } from './waiting-files.registry';

/** The copy of a file has this in front of the file's own name. */
const STAMP = /^\d{13}_/;

export const ownFileName = (fileName: string): string => fileName.replace(STAMP, '');

/**
 * Keeps the files of queued actions until they are sent. Each copy has a unique name, so that no action uses or deletes
 * the file of another.
 */
@Injectable({ providedIn: 'root' })
export class ActionFilesService {
  private readonly deviceFiles = inject(DeviceFiles);
  private readonly fileDataReader = inject(FileDataReader);
  private readonly fileInfoService = inject(FileInfoService);
  private readonly filesManagerService = inject(FilesManagerService);
  private readonly capturesService = inject(CapturesService);
  private readonly session = inject(SignedInSession);
  private readonly registry = inject(WaitingFilesRegistry);

  private lastStamp = 0;

  /**
   * Copies the files for a new action, one after another, since photos are large. If one can't be copied, or the agent
   * signs out meanwhile, no copy is kept and the form gets the error.
   *
   * The returned files read from the copies, so the originals may be deleted.
   */
  async copyFiles(files: readonly FileInfo[]): Promise<QueuedActionFile[]> {
    const { ended } = this.session;
    const copied: QueuedActionFile[] = [];
    try {
      for (const file of files) {
        const copy = { id: file.id, file, fileName: await this.copy(file), contentType: file.type };
        copied.push(copy);
        copy.file = await this.asCopied(copy);
        this.assertSignedIn(ended);
      }
      files.filter(hasData).forEach((file) => this.forget(file));
      return copied;
    } catch (error) {
      copied.forEach(({ fileName }) => void this.delete(fileName));
      throw error;
    }
  }

  /** Returns null when the copy is gone. Its data are read only when it is sent. */
  async readCopy(
    { fileName, contentType: type }: Pick<QueuedActionFile, 'fileName' | 'contentType'>,
    name = ownFileName(fileName),
  ): Promise<FileInfo | null> {
    try {
      // The copy was compressed already, when it was made.
      const intake = { photoQuality: PhotoQuality.HIGH, name, type };
      return await this.fileInfoService.getFileByURI(this.uri(fileName), intake);
    } catch {
      return null;
    }
  }

  actionFilesUris(action: AsyncAction): string[] {
    return filesOf(action).map(({ fileName }) => this.uri(fileName));
  }

  /** The addresses of the files of all stored actions, also those of other agents. */
  async waitingFilesUris(): Promise<string[]> {
    return (await this.registry.fileNames()).map((fileName) => this.uri(fileName));
  }

  /** Keeps the action's files from being deleted with other files, whoever is signed in. */
  async holdActionFiles(action: AsyncAction): Promise<void> {
    await this.registry.hold(filesOf(action).map(({ fileName }) => fileName));
  }

  /** Deletes files of the signed-in agent that belong to none of their actions. */
  async freeFilesWithout(actions: () => readonly AsyncAction[]): Promise<void> {
    const held = await this.registry.ownFileNames();
    const needed = new Set(actions().flatMap((action) => filesOf(action).map(({ fileName }) => fileName)));
    await Promise.all(held.filter((name) => !needed.has(name)).map((name) => this.delete(name)));
  }

  /** @param successor replaces the action and may still need some of its files. */
  deleteActionFiles(action: AsyncAction, successor?: AsyncAction): void {
    const kept = new Set(successor && filesOf(successor).map(({ fileName }) => fileName));
    for (const { fileName, file } of filesOf(action)) {
      if (kept.has(fileName)) continue;
      void this.delete(fileName);
      this.fileInfoService.releasePreviewUrl(file ?? undefined);
    }
  }

  private async copy(file: FileInfo): Promise<string> {
    const fileName = await this.freeName(file.name);
    if (hasData(file)) await this.filesManagerService.save(fileName, await this.fileDataReader.read(file));
    return fileName;
  }

  private async asCopied({ file, fileName }: { file: FileInfo; fileName: string }): Promise<FileInfo> {
    if (!hasData(file)) return file;
    const localURL = this.uri(fileName);
    const fileInstance = await this.deviceFiles.file(localURL);
    const previewUrl = await this.deviceFiles.webUrl(localURL);
    return { ...file, optimizedBlob: null, fileInstance, localURL, previewUrl };
  }

  private forget(original: FileInfo): void {
    this.fileInfoService.releasePreviewUrl(original);
    void this.capturesService.discard(original.localURL);
  }

  private async freeName(ownName: string): Promise<string> {
    this.lastStamp = Math.max(Date.now(), this.lastStamp + 1);
    const name = `${this.lastStamp}_${safeFileName(ownName)}`;
    return (await this.deviceFiles.exists(this.uri(name))) ? this.freeName(ownName) : name;
  }

  private async delete(fileName: string): Promise<void> {
    try {
      await this.registry.release(fileName);
      await this.deviceFiles.delete(this.uri(fileName));
    } catch (error) {
      console.warn('A file of an offline action stays on the device', error);
    }
  }

  private uri(fileName: string): string {
    return joinFileUri(this.filesManagerService.filesDirectoryUri, fileName);
  }

  private assertSignedIn(ended: AbortSignal): void {
    if (ended.aborted) throw new Error('The agent who attached the files is signed out');
  }
}

/** Files that were on the server before the form opened have no data here. */
function hasData({ optimizedBlob, fileInstance }: FileInfo): boolean {
  return Boolean(optimizedBlob ?? fileInstance);
}
