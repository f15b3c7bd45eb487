import { Capacitor, CapacitorHttp } from '@capacitor/core';
import { FileTransfer, type FileTransferError } from '@capacitor/file-transfer';
import { Directory, Encoding, Filesystem } from '@capacitor/filesystem';
import type {
  DeviceDirectory,
  DeviceDownloadOptions,
  DeviceFile,
  DeviceFiles,
  DeviceFileStat,
} from './device-files';
import { DeviceFileError } from './device-file-error';
import { fileTypeOf } from './file-type';
import { childOf, nameOf, parentOf, segmentsOf } from './file-uri';

const DIRECTORIES: Record<DeviceDirectory, Directory> = {
  documents: Directory.Documents,
  data: Directory.Data,
  library: Directory.Library,
  cache: Directory.Cache,
  external: Directory.External,
  'external-cache': Directory.ExternalCache,
  temporary: Directory.Temporary,
};

/**
 * File contents reach the plugin as base64 text. The size must be a multiple of 3, so that the pieces can be joined.
 */
const PIECE_SIZE = 3 * 512 * 1024;

const PATIENCE_MS = 60_000;

const SERIES_KEY = 'temporaryFiles';

interface Downloader {
  downloadFile(
    request: Patience & { url: string; directory?: Directory; path: string; progress: boolean },
  ): Promise<unknown>;
  addListener(
    event: 'progress',
    listener: (progress: { url: string; bytes: number; contentLength: number }) => void,
  ): Promise<{ remove(): Promise<void> }>;
}

export class DeviceFilesPhone implements DeviceFiles {
  private readonly series = nextSeries();
  private writes = 0;

  async directoryUri(directory: DeviceDirectory): Promise<string | undefined> {
    try {
      const { uri } = await Filesystem.getUri({ directory: DIRECTORIES[directory], path: '' });
      return uri.replace(/\/*$/, '/');
    } catch {
      return undefined;
    }
  }

  async createDirectory(uri: string): Promise<void> {
    if (await this.exists(uri)) return;
    await attempt(uri, (path) => Filesystem.mkdir({ path, recursive: true }));
  }

  /** Built from the folder's own address, since iOS returns the files under another path of the same folder. */
  async list(directoryUri: string): Promise<string[]> {
    const { files } = await attempt(directoryUri, (path) => Filesystem.readdir({ path }));
    return files.map(({ name, type }) => childOf(directoryUri, name, type));
  }

  exists(uri: string): Promise<boolean> {
    return this.stat(uri).then(
      () => true,
      () => false,
    );
  }

  async stat(uri: string): Promise<DeviceFileStat> {
    const { type, size } = await attempt(uri, (path) => Filesystem.stat({ path }));
    return { type, size };
  }

  async file(uri: string): Promise<DeviceFile> {
    const arrayBuffer = async () => (await this.read(uri)).arrayBuffer();
    const { name, size } = await attempt(uri, (path) => Filesystem.stat({ path })).catch(
      async (error: unknown) => {
        if (!uri.startsWith('content:')) throw error;
        // The plugin fails when another app doesn't tell the size or the date of its file.
        return { name: '', size: (await this.read(uri)).size };
      },
    );
    return { name, size, type: fileTypeOf(name), arrayBuffer };
  }

  /** The web view reads the file itself, which is quicker than through the plugin. */
  read(uri: string): Promise<Blob> {
    return attempt(uri, async (path) => {
      const response = await fetch(await this.webUrl(path));
      // Android returns an empty file for a missing one. `ok` would not do: an iPhone gives films no status at all.
      if (response.status === 404) throw new DeviceFileError('not-found', `There is no ${uri}`);
      return response.blob();
    });
  }

  async readText(uri: string): Promise<string> {
    const { data } = await attempt(uri, (path) => Filesystem.readFile({ path, encoding: Encoding.UTF8 }));
    return data as string;
  }

  async write(uri: string, content: Blob | string): Promise<void> {
    await this.replaceWhole(uri, (part) =>
      typeof content === 'string'
        ? Filesystem.writeFile({ path: part, data: content, encoding: Encoding.UTF8, recursive: true })
        : writeInPieces(part, content),
    );
  }

  async rename(uri: string, newUri: string): Promise<void> {
    if (uri === newUri) return;
    segmentsOf(newUri);
    await attempt(uri, (from) => Filesystem.rename({ from, to: newUri }));
  }

  async delete(uri: string): Promise<void> {
    const { type } = await this.stat(uri);
    await attempt(uri, (path) =>
      type === 'directory' ? Filesystem.rmdir({ path, recursive: true }) : Filesystem.deleteFile({ path }),
    );
  }

  async download(address: string, uri: string, options: DeviceDownloadOptions = {}): Promise<void> {
    // An iPhone refuses an address with non-Latin letters, or changes it.
    const url = URL.canParse(address) ? new URL(address).href : address;
    const { signal, onProgress, maxSize = Infinity } = options;
    const { connectTimeout = PATIENCE_MS, readTimeout = PATIENCE_MS } = options;
    const isAndroid = Capacitor.getPlatform() === 'android';
    // Up to Android 10 the transfer plugin asks for access to all photos and files of the agent.
    const downloader: Downloader = isAndroid ? Filesystem : FileTransfer;
    if (options.asksSizeFirst) refuseLong(await sizeOf(url, { connectTimeout, readTimeout }), maxSize);
    await this.createDirectory(parentOf(uri));
    const listener = await (onProgress &&
      downloader.addListener('progress', (progress) => {
        if (progress.url !== url) return;
        onProgress({ loaded: progress.bytes, total: progress.contentLength || undefined });
      }));
    try {
      const directory = isAndroid ? await this.directoryUri('cache') : undefined;
      const fetchWhole = async (part: string) => {
        const place = directory ? { directory: Directory.Cache, path: nameOf(part) } : { path: part };
        const progress = Boolean(onProgress);
        await fetched(downloader.downloadFile({ url, ...place, progress, connectTimeout, readTimeout }));
        // The download itself can't be stopped, but its file must not appear.
        signal?.throwIfAborted();
        if (options.maxSize) refuseLong((await this.stat(part)).size, maxSize);
      };
      await this.replaceWhole(uri, fetchWhole, directory);
    } finally {
      await listener?.remove();
    }
  }

  webUrl(uri: string): Promise<string> {
    return Promise.resolve(Capacitor.convertFileSrc(uri));
  }

  private async replaceWhole(
    uri: string,
    write: (partUri: string) => Promise<unknown>,
    directory = parentOf(uri),
  ): Promise<void> {
    const name = `${this.series}${++this.writes}.part`;
    const [part, nearPart] = [directory + name, parentOf(uri) + name];
    try {
      await attempt(uri, () => write(part));
      // On its way to the phone's other storage a file is copied, and the app may be ended in the middle.
      await this.rename(part, nearPart);
      await this.rename(nearPart, uri);
    } catch (error) {
      for (const left of new Set([part, nearPart])) await this.delete(left).catch(() => undefined);
      throw error;
    }
  }
}

/**
 * Two starts in a row name their temporary files differently: the phone may end the page alone, whose downloads then
 * still write theirs. Later starts use the names again, and so overwrite what was left behind.
 */
function nextSeries(): string {
  const series = localStorage.getItem(SERIES_KEY) === 'a' ? 'b' : 'a';
  localStorage.setItem(SERIES_KEY, series);
  return series;
}

const MISSING = 'OS-PLUG-FILE-0008';

async function attempt<T>(uri: string, work: (uri: string) => Promise<T>): Promise<T> {
  if (!uri.startsWith('content:')) segmentsOf(uri);
  try {
    return await work(uri);
  } catch (error) {
    if (error instanceof DeviceFileError) throw error;
    const { code, message = '' } = error as { code?: string; message?: string };
    const isFull = /ENOSPC|no space/i.test(message);
    const reason = code === MISSING ? 'not-found' : isFull ? 'no-space' : 'other';
    throw new DeviceFileError(reason, `${message} (${uri})`, error);
  }
}

type Patience = Pick<DeviceDownloadOptions, 'connectTimeout' | 'readTimeout'>;

/** `NaN` when the server doesn't tell the size. */
async function sizeOf(url: string, patience: Patience): Promise<number> {
  const { headers } = await CapacitorHttp.request({ url, method: 'HEAD', ...patience });
  const length = Object.entries(headers).find(([name]) => name.toLowerCase() === 'content-length');
  return Number(length?.[1] ?? NaN);
}

function refuseLong(size: number, maxSize: number): void {
  if (!(size <= maxSize)) throw new DeviceFileError('download-failed', 'The file is too long');
}

/** The plugin's other values hold the file's address, by which anybody could download it. */
async function fetched(download: Promise<unknown>): Promise<void> {
  try {
    await download;
  } catch (error) {
    const {
      code,
      data,
      message = '',
    } = error as { code?: string; data?: FileTransferError; message?: string };
    // Android reports every refusal as a missing file. Only then does the message end with the address.
    const isRefused = /: https?:\/\//.test(message);
    const { exception, httpStatus } = data ?? { httpStatus: isRefused ? 404 : undefined };
    const reason = 'The file could not be fetched';
    throw new DeviceFileError('download-failed', reason, { code }, { exception, httpStatus });
  }
}

async function writeInPieces(path: string, content: Blob): Promise<void> {
  await Filesystem.writeFile({ path, data: '', recursive: true });
  for (let start = 0; start < content.size; start += PIECE_SIZE) {
    const data = await toBase64(content.slice(start, start + PIECE_SIZE));
    await Filesystem.appendFile({ path, data });
  }
}

function toBase64(piece: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).replace(/^.*?,/, ''));
    reader.onerror = () => reject(reader.error ?? new Error('A piece of the file could not be read'));
    reader.readAsDataURL(piece);
  });
}
