import { DeviceFileError } from './device-file-error';
import type { DeviceDirectory, DeviceFiles, DeviceFileStat } from './device-files';

/** Files in memory, under the same addresses as a browser's. */
export class DeviceFilesFake implements DeviceFiles {
  readonly files = new Map<string, Blob>();
  /** What a download finds behind an address. */
  readonly web = new Map<string, Blob>();
  /** Set to let every write fail. */
  isFull = false;

  directoryUri(directory: DeviceDirectory): Promise<string> {
    return Promise.resolve(`file:///${directory}/`);
  }

  createDirectory(): Promise<void> {
    return Promise.resolve();
  }

  list(directoryUri: string): Promise<string[]> {
    const names = [...this.files.keys()]
      .filter((uri) => uri.startsWith(directoryUri))
      .map((uri) => uri.slice(directoryUri.length).replace(/\/.*/, '/'));
    return Promise.resolve([...new Set(names)].map((name) => directoryUri + name));
  }

  exists(uri: string): Promise<boolean> {
    return Promise.resolve([...this.files.keys()].some((file) => file === uri || isInside(file, uri)));
  }

  async stat(uri: string): Promise<DeviceFileStat> {
    if (uri.endsWith('/')) return { type: 'directory', size: 0, modifiedAt: 0 };
    return { type: 'file', size: (await this.read(uri)).size, modifiedAt: 0 };
  }

  read(uri: string): Promise<Blob> {
    const file = this.files.get(uri);
    if (!file) return Promise.reject(new DeviceFileError('not-found', `There is no ${uri}`));
    return Promise.resolve(file);
  }

  async readText(uri: string): Promise<string> {
    return (await this.read(uri)).text();
  }

  write(uri: string, content: Blob | string): Promise<void> {
    if (this.isFull) return Promise.reject(new DeviceFileError('no-space', 'The storage is full'));
    this.files.set(uri, new Blob([content]));
    return Promise.resolve();
  }

  async rename(uri: string, newUri: string): Promise<void> {
    const file = await this.read(uri);
    this.files.delete(uri);
    this.files.set(newUri, file);
  }

  delete(uri: string): Promise<void> {
    for (const file of this.files.keys()) if (file === uri || isInside(file, uri)) this.files.delete(file);
    return Promise.resolve();
  }

  async download(address: string, uri: string): Promise<void> {
    const file = this.web.get(address);
    if (!file) throw new DeviceFileError('download-failed', 'The server refused the file', undefined, 404);
    await this.write(uri, file);
  }

  webUrl(uri: string): Promise<string> {
    return Promise.resolve(`blob:${uri}`);
  }
}

const isInside = (uri: string, directoryUri: string) =>
  directoryUri.endsWith('/') && uri.startsWith(directoryUri);
