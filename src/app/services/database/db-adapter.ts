import { inject, Injectable } from '@angular/core';
import { DeviceFiles } from '@device/files/device-files';

/** Keeps the document store's databases as text files in the app's data directory. */
@Injectable({ providedIn: 'root' })
export class DbAdapter {
  readonly prefix = 'loki__';
  private readonly files = inject(DeviceFiles);

  /** A write that fails is not told: the store writes the whole database again at its next save. */
  saveDatabase(name: string, text: string, done: () => void): void {
    void this.settle(async () => this.files.write(await this.uri(name), text)).then(done);
  }

  loadDatabase(name: string, done: (text: string | null) => void): void {
    void this.settle(async () => this.files.readText(await this.uri(name))).then((text) =>
      done(text || null),
    );
  }

  deleteDatabase(name: string, done: () => void): void {
    void this.settle(async () => this.files.delete(await this.uri(name))).then(done);
  }

  private async uri(name: string): Promise<string> {
    return `${await this.files.directoryUri('data')}${encodeURIComponent(this.prefix + name)}`;
  }

  private async settle<T>(work: () => Promise<T>): Promise<T | undefined> {
    try {
      return await work();
    } catch {
      return undefined;
    }
  }
}
