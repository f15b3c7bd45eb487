import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { System } from './system';

/** Where the system keeps the app's directories, and the tables of the plugin for databases. */
const LAYOUT: Record<System, { directories: Record<string, string>; databases: string }> = {
  ios: {
    directories: {
      DOCUMENTS: 'Documents',
      DATA: 'Documents',
      EXTERNAL: 'Documents',
      EXTERNAL_CACHE: 'Documents',
      EXTERNAL_STORAGE: 'Documents',
      LIBRARY: 'Library',
      LIBRARY_NO_CLOUD: 'Library/NoCloud',
      CACHE: 'Library/Caches',
      TEMPORARY: 'tmp',
    },
    databases: 'Library/CapacitorDatabase',
  },
  android: {
    directories: {
      DOCUMENTS: '../sdcard/Documents',
      DATA: 'files',
      LIBRARY: 'files',
      CACHE: 'cache',
      EXTERNAL: '../sdcard/Android/data/com.example.fieldservice/files',
      EXTERNAL_CACHE: '../sdcard/Android/data/com.example.fieldservice/cache',
      EXTERNAL_STORAGE: '../sdcard',
    },
    databases: 'databases',
  },
};

/** By which other apps on Android name files on the shared storage. */
const SHARED = 'content://com.android.externalstorage.documents/document/primary%3A';

/** The folder in which the app may write, with real files. */
export class AppFolder {
  private path: string;
  private moves = 0;

  constructor(
    phone: string,
    private readonly system: System,
  ) {
    this.path = join(phone, 'app-0');
    const { directories, databases } = LAYOUT[system];
    for (const name of [...Object.values(directories), databases]) {
      mkdirSync(join(this.path, name), { recursive: true });
    }
  }

  /** Nothing, when the system has no such directory. */
  directory(name: string): string | undefined {
    const found = LAYOUT[this.system].directories[name];
    return found && join(this.path, found);
  }

  /** Puts a file where all apps find it, and returns its address for this one. */
  share(name: string, contents: Buffer): string {
    const uri = SHARED + encodeURIComponent(`Download/${name}`);
    mkdirSync(dirname(this.sharedFile(uri)), { recursive: true });
    writeFileSync(this.sharedFile(uri), contents);
    return uri;
  }

  sharedFile(uri: string): string {
    return join(this.directory('EXTERNAL_STORAGE')!, decodeURIComponent(uri.replace(SHARED, '')));
  }

  get databases(): string {
    return join(this.path, LAYOUT[this.system].databases);
  }

  /** An iPhone does so at every update of the app. Temporary files don't come along. */
  move(): void {
    const path = join(dirname(this.path), `app-${++this.moves}`);
    renameSync(this.path, path);
    this.path = path;
    rmSync(join(path, 'tmp'), { recursive: true });
    mkdirSync(join(path, 'tmp'));
  }
}
