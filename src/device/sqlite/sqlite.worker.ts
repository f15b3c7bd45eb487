import enginePath from '@sqlite.org/sqlite-wasm/sqlite3.wasm';
import init, { type Database, type Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { DatabaseInUseError } from './database-in-use-error';
import { SqliteFile, type StatementResult } from './sqlite-file';
import type { SqliteRequest, SqliteResponse } from './sqlite-worker-messages';

/** A page that is being reloaded lets go within moments; another open page doesn't. */
const LOCK_TIMEOUT = 10_000;
const SPARE_FILES = 4;

type OpenDatabase = (name: string) => Promise<Database>;

const files = new Map<string, SqliteFile>();
let engine: Promise<{ sqlite3: Sqlite3Static; openDatabase: OpenDatabase }> | undefined;

/** Resolves once this page alone may use the databases; the lock goes with the worker. */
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

async function startEngine() {
  const initialize = init as (options: { locateFile: () => string }) => Promise<Sqlite3Static>;
  const sqlite3 = await initialize({ locateFile: () => new URL(enginePath, import.meta.url).href });
  return { sqlite3, openDatabase: await fileStorage(sqlite3) };
}

async function fileStorage(sqlite3: Sqlite3Static): Promise<OpenDatabase> {
  // Pages that came over plain http from another machine have no private file system.
  if (!navigator.storage?.getDirectory) {
    console.warn('This page may not store files: its databases are lost when it closes.');
    return (name) => Promise.resolve(new sqlite3.oo1.DB(`/${name}`, 'c'));
  }
  await takeLock();
  // Without `preserveOnInitFailure` a failed start deletes every database.
  const pool = await sqlite3.installOpfsSAHPoolVfs({ preserveOnInitFailure: true });
  return async (name) => {
    await pool.reserveMinimumCapacity(pool.getFileCount() + SPARE_FILES);
    const database = new pool.OpfsSAHPoolDb(`/${name}`);
    // Nobody else can reach the file, so the engine need not look for changes before each statement.
    return database.exec('PRAGMA locking_mode = EXCLUSIVE');
  };
}

async function open(name: string): Promise<void> {
  engine ??= startEngine();
  const { sqlite3, openDatabase } = await engine;
  files.get(name)?.close();
  files.set(name, new SqliteFile(sqlite3, await openDatabase(name)));
}

function answer(request: SqliteRequest): StatementResult | Promise<void> | undefined {
  const file = files.get(request.name);
  switch (request.type) {
    case 'open':
      return open(request.name);
    case 'run':
      if (!file) throw new Error(`The database ${request.name} is not open.`);
      return file.run(request.sql, request.values);
    case 'close':
      files.delete(request.name);
      file?.close();
      return undefined;
  }
}

addEventListener('message', async ({ data }: MessageEvent<SqliteRequest & { id: number }>) => {
  const response: SqliteResponse = { id: data.id };
  try {
    response.result = (await answer(data)) ?? undefined;
  } catch (error) {
    response.error = { message: String(error), isInUse: error instanceof DatabaseInUseError };
  }
  postMessage(response);
});
