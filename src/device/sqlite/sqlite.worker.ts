import enginePath from '@sqlite.org/sqlite-wasm/sqlite3.wasm';
import init, { type Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { DatabaseInUseError } from './database-in-use-error';
import { SqliteFile, type StatementResult } from './sqlite-file';
import { openStorage, type SqliteStorage } from './sqlite-storage';
import type { SqliteRequest, SqliteResponse } from './sqlite-worker-messages';

const files = new Map<string, SqliteFile>();
let engine: Promise<{ sqlite3: Sqlite3Static; storage: SqliteStorage }> | undefined;

async function startEngine() {
  const initialize = init as (options: { locateFile: () => string }) => Promise<Sqlite3Static>;
  const sqlite3 = await initialize({ locateFile: () => new URL(enginePath, import.meta.url).href });
  return { sqlite3, storage: await openStorage(sqlite3) };
}

async function answer(request: SqliteRequest): Promise<StatementResult | undefined> {
  if (request.type === 'warm-up') {
    await (engine ??= startEngine());
    return undefined;
  }

  const { name } = request;
  if (request.type === 'run') {
    const file = files.get(name);
    if (!file) throw new Error(`The database ${name} is not open.`);
    return file.run(request.sql, request.values);
  }

  files.get(name)?.close();
  files.delete(name);
  if (request.type === 'close') return undefined;

  const { sqlite3, storage } = await (engine ??= startEngine());
  if (request.type === 'open') files.set(name, new SqliteFile(sqlite3, await storage.open(name)));
  else await storage.setAside(name);
  return undefined;
}

addEventListener('message', async ({ data }: MessageEvent<SqliteRequest & { id: number }>) => {
  const response: SqliteResponse = { id: data.id };
  try {
    response.result = await answer(data);
  } catch (error) {
    response.error = { message: String(error), isInUse: error instanceof DatabaseInUseError };
  }
  postMessage(response);
});
