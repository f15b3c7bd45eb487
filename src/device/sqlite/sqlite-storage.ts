import type { Database, SAHPoolUtil, Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { DatabaseInUseError } from './database-in-use-error';

/** A page that reloads frees the databases within moments. After this time another page must be using them. */
const LOCK_TIMEOUT = 10_000;
/** For a journal and a new database. No more, since all files are opened at every start. */
const SPARE_FILES = 3;

/** The place where the engine stores its databases. */
export interface SqliteStorage {
  open(name: string): Promise<Database>;
  setAside(name: string): Promise<void>;
}

export async function openStorage(engine: Promise<Sqlite3Static>): Promise<SqliteStorage> {
  // There is no private file system for pages that came without encryption from another machine.
  if (!navigator.storage?.getDirectory) return new MemoryStorage(await engine);
  // Started together, since the first access to the file system takes time too.
  const [sqlite3] = await Promise.all([engine, takeLock(), navigator.storage.getDirectory()]);
  // Without `preserveOnInitFailure` a failed start would delete every database.
  return new FileStorage(
    await sqlite3.installOpfsSAHPoolVfs({ preserveOnInitFailure: true, initialCapacity: SPARE_FILES }),
  );
}

/** Resolves when no other page uses the databases. The lock ends with the worker. */
function takeLock(): Promise<void> {
  return new Promise((resolve, reject) => {
    const keepUntilTheWorkerEnds = () => {
      resolve();
      return new Promise(() => undefined);
    };
    navigator.locks
      .request('sqlite', { signal: AbortSignal.timeout(LOCK_TIMEOUT) }, keepUntilTheWorkerEnds)
      .catch(() => reject(new DatabaseInUseError()));
  });
}

class FileStorage implements SqliteStorage {
  constructor(private readonly files: SAHPoolUtil) {}

  async open(name: string): Promise<Database> {
    await this.files.reserveMinimumCapacity(this.files.getFileCount() + SPARE_FILES);
    const database = new this.files.OpfsSAHPoolDb(`/${name}`);
    // Saves a check before each statement, since nobody else can change the file.
    return database.exec('PRAGMA locking_mode = EXCLUSIVE');
  }

  /** Stored outside the engine's own files, which must not be damaged. */
  async setAside(name: string): Promise<void> {
    const root = await navigator.storage.getDirectory();
    const directory = await root.getDirectoryHandle('set-aside', { create: true });
    const file = await directory.getFileHandle(`${name}-${Date.now()}`, { create: true });
    const writable = await file.createWritable();
    await writable.write(this.files.exportFile(`/${name}`) as Uint8Array<ArrayBuffer>);
    await writable.close();
    this.files.unlink(`/${name}`);
    this.files.unlink(`/${name}-journal`);
  }
}

class MemoryStorage implements SqliteStorage {
  constructor(private readonly sqlite3: Sqlite3Static) {
    console.warn('This page may not store files: its databases are lost when it closes.');
  }

  open(name: string): Promise<Database> {
    return Promise.resolve(new this.sqlite3.oo1.DB(`/${name}`, 'c'));
  }

  setAside(): Promise<void> {
    return Promise.reject(new Error('Databases in memory are set aside with their page.'));
  }
}
