import { DeviceFileError } from './device-file-error';
import type { DeviceDirectory, DeviceDownloadOptions, DeviceFiles, DeviceFileStat } from './device-files';

const ROOT = 'file:///';
/** Apart from the databases, which lie in the same private file system. */
const FILES_FOLDER = 'files';

/** The browser's private file system, with a folder for each of a phone's directories. */
export class DeviceFilesBrowser implements DeviceFiles {
  directoryUri(directory: DeviceDirectory): Promise<string> {
    return Promise.resolve(`${ROOT}${directory}/`);
  }

  async createDirectory(uri: string): Promise<void> {
    await guarded(uri, () => findDirectory(segments(uri), true));
  }

  list(directoryUri: string): Promise<string[]> {
    return guarded(directoryUri, async () => {
      const directory = await findDirectory(segments(directoryUri));
      const uris: string[] = [];
      for await (const [name, { kind }] of directory.entries()) {
        uris.push(directoryUri + encodeURIComponent(name) + (kind === 'directory' ? '/' : ''));
      }
      return uris;
    });
  }

  async exists(uri: string): Promise<boolean> {
    try {
      await this.stat(uri);
      return true;
    } catch {
      return false;
    }
  }

  async stat(uri: string): Promise<DeviceFileStat> {
    if (uri.endsWith('/')) {
      await guarded(uri, () => findDirectory(segments(uri)));
      return { type: 'directory', size: 0, modifiedAt: 0 };
    }
    const { size, lastModified } = await this.read(uri);
    return { type: 'file', size, modifiedAt: lastModified };
  }

  read(uri: string): Promise<File> {
    return guarded(uri, async () => {
      const { folder, name } = place(uri);
      const file = await (await findDirectory(folder)).getFileHandle(name);
      return file.getFile();
    });
  }

  async readText(uri: string): Promise<string> {
    return (await this.read(uri)).text();
  }

  /** The browser writes into a file of its own and puts it in place when it is closed. */
  write(uri: string, content: Blob | string): Promise<void> {
    return guarded(uri, async () => {
      const { folder, name } = place(uri);
      const file = await (await findDirectory(folder, true)).getFileHandle(name, { create: true });
      const writable = await file.createWritable();
      try {
        await writable.write(content);
      } catch (error) {
        await writable.abort();
        throw error;
      }
      await writable.close();
    });
  }

  async rename(uri: string, newUri: string): Promise<void> {
    if (uri === newUri) return;
    await this.write(newUri, await this.read(uri));
    await this.delete(uri);
  }

  delete(uri: string): Promise<void> {
    return guarded(uri, async () => {
      const { folder, name } = place(uri);
      await (await findDirectory(folder)).removeEntry(name, { recursive: true });
    });
  }

  async download(address: string, uri: string, options: DeviceDownloadOptions = {}): Promise<void> {
    await this.write(uri, await fetchWhole(address, options));
  }

  /** Lives as long as the page, unless the caller revokes it. */
  async webUrl(uri: string): Promise<string> {
    return URL.createObjectURL(await this.read(uri));
  }
}

function segments(uri: string): string[] {
  return uri.slice(ROOT.length).split('/').filter(Boolean).map(decodeURIComponent);
}

function place(uri: string): { folder: string[]; name: string } {
  const folder = segments(uri);
  return { name: folder.pop() ?? '', folder };
}

async function findDirectory(path: string[], create = false): Promise<FileSystemDirectoryHandle> {
  let directory = await navigator.storage.getDirectory();
  for (const [depth, name] of [FILES_FOLDER, ...path].entries()) {
    // A phone's own directories are always there.
    directory = await directory.getDirectoryHandle(name, { create: create || depth < 2 });
  }
  return directory;
}

async function fetchWhole(
  address: string,
  { signal, connectTimeout = 0, readTimeout = 0, onProgress }: DeviceDownloadOptions,
): Promise<Blob> {
  const timeout = connectTimeout + readTimeout;
  const signals = [signal, timeout ? AbortSignal.timeout(timeout) : undefined].filter((one) => !!one);
  try {
    const answer = await fetch(address, { credentials: 'omit', signal: AbortSignal.any(signals) });
    if (!answer.ok) {
      throw new DeviceFileError('download-failed', 'The server refused the file', undefined, answer.status);
    }
    const blob = await answer.blob();
    onProgress?.({ loaded: blob.size, total: blob.size });
    return blob;
  } catch (error) {
    if (error instanceof DeviceFileError) throw error;
    throw new DeviceFileError('download-failed', 'The file could not be fetched', error);
  }
}

async function guarded<T>(uri: string, work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    const name = error instanceof DOMException ? error.name : '';
    if (name === 'NotFoundError') throw new DeviceFileError('not-found', `There is no ${uri}`, error);
    if (name === 'QuotaExceededError') throw new DeviceFileError('no-space', 'The storage is full', error);
    throw new DeviceFileError('other', `Could not use ${uri}`, error);
  }
}
