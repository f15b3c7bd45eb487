import { inject, Injectable } from '@angular/core';
import { DeviceFiles } from '@device/files/device-files';

/** Keeps the document store's databases as text files in the app's data directory. */
@Injectable({ providedIn: 'root' })
export class DbAdapter {
  readonly prefix = 'loki__';
  private readonly files = inject(DeviceFiles);
  /** By the database's name. A database that is opened again must not read its file before the last save has ended. */
  private readonly lastWork = new Map<string, Promise<unknown>>();

  saveDatabase(name: string, text: string, done: (error?: Error) => void): void {
    this.work(name, (uri) => this.files.write(uri, text)).then(() => done(), done);
  }

  /** Returns nothing when there is no file, or none that can be read. */
  loadDatabase(name: string, done: (text: string | null) => void): void {
    this.work(name, (uri) => this.files.readText(uri)).then(
      (text) => done(text || null),
      () => done(null),
    );
  }

  deleteDatabase(name: string, done: () => void): void {
    this.work(name, (uri) => this.files.delete(uri)).then(done, done);
  }

  private work<T>(name: string, work: (uri: string) => Promise<T>): Promise<T> {
    const result = Promise.resolve(this.lastWork.get(name)).then(async () => {
      const directoryUri = await this.files.directoryUri('data');
      return work(`${directoryUri}${encodeURIComponent(this.prefix + name)}`);
    });
    this.lastWork.set(
      name,
      result.catch(() => undefined),
    );
    return result;
  }
}
