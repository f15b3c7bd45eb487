import type {
  DeviceDirectory,
  DeviceDownloadOptions,
  DeviceFile,
  DeviceFiles,
  DeviceFileStat,
} from './device-files';
import { DeviceFileError, type DeviceFileFailure } from './device-file-error';
import { fetchInto } from './fetch-into';
import { childOf, nameOf, parentOf, segmentsOf } from './file-uri';

/** The folder in the browser's private file system. The SQLite databases lie beside it. */
const ROOT = 'device-files';

/**
 * Files in the browser's private file system, in folders with the same names as on a phone. The browser writes to a
 * copy, which replaces the file when it is complete.
 */
export class DeviceFilesBrowser implements DeviceFiles {
  directoryUri(directory: DeviceDirectory): Promise<string> {
    return Promise.resolve(`file:///${directory}/`);
  }

  async createDirectory(uri: string): Promise<void> {
    await attempt(uri, () => directoryAt(segmentsOf(uri), true));
  }

  list(directoryUri: string): Promise<string[]> {
    return attempt(directoryUri, async () => {
      const directory = await directoryAt(segmentsOf(directoryUri));
      const uris: string[] = [];
      for await (const { name, kind } of directory.values()) uris.push(childOf(directoryUri, name, kind));
      return uris.sort();
    });
  }

  async exists(uri: string): Promise<boolean> {
    return this.stat(uri).then(
      () => true,
      () => false,
    );
  }

  stat(uri: string): Promise<DeviceFileStat> {
    return attempt(uri, async () => {
      if (await isDirectory(uri)) return { type: 'directory', size: 0 };
      return { type: 'file', size: (await this.read(uri)).size };
    });
  }

  file(uri: string): Promise<DeviceFile> {
    return this.read(uri);
  }

  read(uri: string): Promise<File> {
    return attempt(uri, async () => (await fileAt(uri)).getFile());
  }

  async readText(uri: string): Promise<string> {
    return (await this.read(uri)).text();
  }

  write(uri: string, content: Blob | string): Promise<void> {
    return this.writeWith(uri, (file) => new Blob([content]).stream().pipeTo(file));
  }

  async rename(uri: string, newUri: string): Promise<void> {
    if (uri === newUri) return;
    await this.write(newUri, await this.read(uri));
    await this.delete(uri);
  }

  delete(uri: string): Promise<void> {
    return attempt(uri, async () => {
      const parent = await directoryAt(segmentsOf(parentOf(uri)));
      await parent.removeEntry(nameOf(uri), { recursive: true });
    });
  }

  download(address: string, uri: string, options: DeviceDownloadOptions = {}): Promise<void> {
    return this.writeWith(uri, (file) => fetchInto(file, address, options));
  }

  async webUrl(uri: string): Promise<string> {
    return URL.createObjectURL(await this.read(uri));
  }

  /** The browser can write only to an existing file, so a new file is written under another name first. */
  private writeWith(
    uri: string,
    write: (file: FileSystemWritableFileStream) => Promise<void>,
  ): Promise<void> {
    return attempt(uri, async () => {
      if (await this.exists(uri)) return write(await (await fileAt(uri)).createWritable());

      const directory = await directoryAt(segmentsOf(parentOf(uri)), true);
      const partName = `${crypto.randomUUID()}.part`;
      const part = (await directory.getFileHandle(partName, { create: true })) as MovableFileHandle;
      try {
        await write(await part.createWritable());
        await part.move(nameOf(uri));
      } catch (error) {
        await directory.removeEntry(partName);
        throw error;
      }
    });
  }
}

/** Browsers have this method for private files, but the type library lacks it. */
interface MovableFileHandle extends FileSystemFileHandle {
  move(newName: string): Promise<void>;
}

async function directoryAt(segments: string[], create = false): Promise<FileSystemDirectoryHandle> {
  const root = await navigator.storage.getDirectory();
  let directory = await root.getDirectoryHandle(ROOT, { create: true });
  // The top folders always exist, as on a phone.
  for (const [depth, segment] of segments.entries())
    directory = await directory.getDirectoryHandle(segment, { create: create || depth === 0 });
  return directory;
}

async function fileAt(uri: string): Promise<FileSystemFileHandle> {
  const directory = await directoryAt(segmentsOf(parentOf(uri)));
  return directory.getFileHandle(nameOf(uri));
}

async function isDirectory(uri: string): Promise<boolean> {
  return directoryAt(segmentsOf(uri)).then(
    () => true,
    () => false,
  );
}

const REASONS: Record<string, DeviceFileFailure | undefined> = {
  NotFoundError: 'not-found',
  TypeMismatchError: 'not-found',
  QuotaExceededError: 'no-space',
};

async function attempt<T>(uri: string, work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    if (error instanceof DeviceFileError) throw error;
    const { name = '', message = '' } = error as Partial<Error>;
    throw new DeviceFileError(REASONS[name] ?? 'other', `${message} (${uri})`, error);
  }
}
