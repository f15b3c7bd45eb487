import { Capacitor } from '@capacitor/core';
import { FileTransfer } from '@capacitor/file-transfer';
import { Directory, Filesystem } from '@capacitor/filesystem';
import { DeviceFileError } from './device-file-error';
import type { DeviceDirectory, DeviceDownloadOptions, DeviceFiles, DeviceFileStat } from './device-files';

const DIRECTORIES: Record<DeviceDirectory, Directory> = {
  documents: Directory.Documents,
  data: Directory.Data,
  library: Directory.Library,
  cache: Directory.Cache,
  external: Directory.External,
  'external-cache': Directory.ExternalCache,
  temporary: Directory.Temporary,
};

const PART_ENDING = '.part';

export class DeviceFilesPhone implements DeviceFiles {
  async directoryUri(directory: DeviceDirectory): Promise<string | undefined> {
    try {
      const { uri } = await Filesystem.getUri({ directory: DIRECTORIES[directory], path: '' });
      return uri.replace(/\/*$/, '/');
    } catch {
      return undefined;
    }
  }

  async createDirectory(uri: string): Promise<void> {
    if (!(await this.exists(uri))) await guarded(uri, () => Filesystem.mkdir({ path: uri, recursive: true }));
  }

  async list(directoryUri: string): Promise<string[]> {
    const { files } = await guarded(directoryUri, () => Filesystem.readdir({ path: directoryUri }));
    return files.map(
      ({ name, type }) => directoryUri + encodeURIComponent(name) + (type === 'directory' ? '/' : ''),
    );
  }

  async exists(uri: string): Promise<boolean> {
    try {
      await Filesystem.stat({ path: uri });
      return true;
    } catch {
      return false;
    }
  }

  async stat(uri: string): Promise<DeviceFileStat> {
    const { type, size, mtime } = await guarded(uri, () => Filesystem.stat({ path: uri }));
    return { type, size, modifiedAt: mtime };
  }

  /** Through the web view's file address: the plugin's own reading makes a text a third larger than the file. */
  async read(uri: string): Promise<Blob> {
    return guarded(uri, async () => {
      const answer = await fetch(await this.webUrl(uri));
      if (!answer.ok) throw new DeviceFileError('not-found', `There is no ${uri}`);
      return answer.blob();
    });
  }

  async readText(uri: string): Promise<string> {
    return (await this.read(uri)).text();
  }

  async write(uri: string, content: Blob | string): Promise<void> {
    const data = await toBase64(new Blob([content]));
    await guarded(uri, () => Filesystem.writeFile({ path: uri + PART_ENDING, data, recursive: true }));
    await this.rename(uri + PART_ENDING, uri);
  }

  async rename(uri: string, newUri: string): Promise<void> {
    await guarded(uri, () => Filesystem.rename({ from: uri, to: newUri }));
  }

  async delete(uri: string): Promise<void> {
    await guarded(uri, () =>
      uri.endsWith('/')
        ? Filesystem.rmdir({ path: uri, recursive: true })
        : Filesystem.deleteFile({ path: uri }),
    );
  }

  async download(url: string, uri: string, options: DeviceDownloadOptions = {}): Promise<void> {
    const { signal, connectTimeout, readTimeout, onProgress } = options;
    const path = uri + PART_ENDING;
    const listener = await FileTransfer.addListener('progress', ({ url: source, bytes, contentLength }) => {
      if (source === url) onProgress?.({ loaded: bytes, total: contentLength || undefined });
    });
    try {
      await FileTransfer.downloadFile({ url, path, connectTimeout, readTimeout, progress: !!onProgress });
    } catch (error) {
      const { httpStatus } = (error as { data?: { httpStatus?: number } }).data ?? {};
      throw new DeviceFileError('download-failed', 'The file could not be fetched', error, httpStatus);
    } finally {
      await listener.remove();
    }
    // The plugin can't stop a download; one that nobody waits for any more is dropped when it is whole.
    if (signal?.aborted) await this.delete(path);
    else await this.rename(path, uri);
  }

  webUrl(uri: string): Promise<string> {
    return Promise.resolve(Capacitor.convertFileSrc(uri));
  }
}

function toBase64(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).replace(/^[^,]*,/, ''));
    reader.onerror = () => reject(new DeviceFileError('other', 'The data could not be read', reader.error));
    reader.readAsDataURL(blob);
  });
}

async function guarded<T>(uri: string, work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    if (error instanceof DeviceFileError) throw error;
    const message = error instanceof Error ? error.message : '';
    const isMissing = /not (exist|found)|no such/i.test(message);
    throw new DeviceFileError(isMissing ? 'not-found' : 'other', `Could not use ${uri}`, error);
  }
}
