import enginePath from '@sqlite.org/sqlite-wasm/sqlite3.wasm';
import init, { type Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { DatabaseInUseError } from './database-in-use-error';
import { SqliteFile, type StatementResult } from './sqlite-file';
import { openStorage } from './sqlite-storage';
import type { SqliteRequest, SqliteResponse } from './sqlite-worker-messages';

const files = new Map<string, SqliteFile>();

// Starts at once, since the first request comes from a page that is busy starting.
const initialize = init as (options: { locateFile: () => string }) => Promise<Sqlite3Static>;
const engine = initialize({ locateFile: () => new URL(enginePath, import.meta.url).href });
const storage = openStorage(engine);
// A failure is reported when a database is opened.
storage.catch(() => undefined);

async function answer(request: SqliteRequest): Promise<StatementResult | undefined> {
  const { name } = request;
  if (request.type === 'run') {
    const file = files.get(name);
    if (!file) throw new Error(`The database ${name} is not open.`);
    return file.run(request.sql, request.values);
  }

  files.get(name)?.close();
  files.delete(name);
  if (request.type === 'close') return undefined;

  const databases = await storage;
  if (request.type === 'open') files.set(name, new SqliteFile(await engine, await databases.open(name)));
  else await databases.setAside(name);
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
