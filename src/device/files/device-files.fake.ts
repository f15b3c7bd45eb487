import type { DeviceDirectory, DeviceFile, DeviceFiles, DeviceFileStat } from './device-files';
import { DeviceFileError } from './device-file-error';
import { fileTypeOf } from './file-type';
import { nameOf, segmentsOf } from './file-uri';

/** Files in memory. A second app on the same files shows what survives a restart. */
export class DeviceFilesFake implements DeviceFiles {
  readonly files = new Map<string, Blob | string>();
  private readonly directories = new Set<string>();
  /** What a download finds behind an address. */
  readonly web = new Map<string, Blob | string>();
  /** Set to let every write fail. */
  isFull = false;

  directoryUri(directory: DeviceDirectory): Promise<string> {
    return Promise.resolve(`file:///${directory}/`);
  }

  async createDirectory(uri: string): Promise<void> {
    segmentsOf(uri);
    this.directories.add(uri.replace(/\/*$/, '/'));
  }

  async list(directoryUri: string): Promise<string[]> {
    const entries = [...this.files.keys(), ...this.directories]
      .filter((uri) => uri.startsWith(directoryUri) && uri !== directoryUri)
      .map((uri) => directoryUri + /^[^/]*\/?/.exec(uri.slice(directoryUri.length))![0]);
    return [...new Set(entries)].sort();
  }

  async exists(uri: string): Promise<boolean> {
    const directory = uri.replace(/\/*$/, '/');
    return this.files.has(uri) || this.directories.has(directory) || (await this.list(directory)).length > 0;
  }

  async stat(uri: string): Promise<DeviceFileStat> {
    if (this.files.has(uri)) return { type: 'file', size: (await this.read(uri)).size };
    if (await this.exists(uri)) return { type: 'directory', size: 0 };
    throw missing(uri);
  }

  async file(uri: string): Promise<DeviceFile> {
    const name = nameOf(uri);
    return new File([await this.read(uri)], name, { type: fileTypeOf(name) });
  }

  async read(uri: string): Promise<Blob> {
    return new Blob([this.contentOf(uri)]);
  }

  async readText(uri: string): Promise<string> {
    const content = this.contentOf(uri);
    return typeof content === 'string' ? content : content.text();
  }

  async write(uri: string, content: Blob | string): Promise<void> {
    segmentsOf(uri);
    if (this.isFull) throw new DeviceFileError('no-space', 'The storage is full');
    this.files.set(uri, content);
  }

  async rename(uri: string, newUri: string): Promise<void> {
    if (uri === newUri) return;
    await this.write(newUri, this.contentOf(uri));
    this.files.delete(uri);
  }

  async delete(uri: string): Promise<void> {
    if (!(await this.exists(uri))) throw missing(uri);
    const isGone = (stored: string) => stored === uri || stored.startsWith(uri.replace(/\/*$/, '/'));
    [...this.files.keys()].filter(isGone).forEach((stored) => this.files.delete(stored));
    [...this.directories].filter(isGone).forEach((stored) => this.directories.delete(stored));
  }

  async download(address: string, uri: string): Promise<void> {
    const content = this.web.get(address);
    if (content === undefined) {
      throw new DeviceFileError('download-failed', 'Not found', undefined, { httpStatus: 404 });
    }
    await this.write(uri, content);
  }

  async webUrl(uri: string): Promise<string> {
    this.contentOf(uri);
    return `blob:${uri}`;
  }

  private contentOf(uri: string): Blob | string {
    const content = this.files.get(uri);
    if (content === undefined) throw missing(uri);
    return content;
  }
}

function missing(uri: string): DeviceFileError {
  return new DeviceFileError('not-found', `There is no ${uri}`);
}
