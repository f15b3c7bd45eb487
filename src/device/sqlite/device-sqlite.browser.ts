import { DatabaseInUseError } from './database-in-use-error';
import type { SqliteValue } from './device-sqlite';
import type { SqliteEngine } from './engine-connection';
import { EngineSqlite } from './engine-sqlite';
import type { StatementResult } from './sqlite-file';
import { startSqlite } from './sqlite-worker';
import type { SqliteRequest, SqliteResponse } from './sqlite-worker-messages';

/** SQLite for browsers. It runs in a worker and stores its files in the browser's private file system. */
export class DeviceSqliteBrowser extends EngineSqlite<WorkerEngine> {
  constructor() {
    super(new WorkerEngine());
  }
}

class WorkerEngine implements SqliteEngine {
  private worker?: Worker;
  private readonly waiting = new Map<number, (response: SqliteResponse) => void>();
  private lastId = 0;

  warmUp(): void {
    this.worker ??= this.startWorker();
  }

  async open(name: string): Promise<void> {
    try {
      await this.send({ type: 'open', name });
    } catch (error) {
      // After any failure the next attempt starts a new worker.
      this.end('The engine has ended.');
      throw error;
    }
  }

  run(name: string, sql: string, values?: SqliteValue[]): Promise<StatementResult> {
    return this.send({ type: 'run', name, sql, values }) as Promise<StatementResult>;
  }

  async close(name: string): Promise<void> {
    if (this.worker) await this.send({ type: 'close', name });
  }

  async setAside(name: string): Promise<void> {
    await this.send({ type: 'set-aside', name });
  }

  private send(request: SqliteRequest): Promise<StatementResult | undefined> {
    const id = ++this.lastId;
    this.worker ??= this.startWorker();
    this.worker.postMessage({ ...request, id });
    return new Promise((resolve, reject) => {
      this.waiting.set(id, ({ result, error }) => {
        if (error) reject(error.isInUse ? new DatabaseInUseError() : new Error(error.message));
        else resolve(result);
      });
    });
  }

  private startWorker(): Worker {
    const worker = startSqlite();
    worker.addEventListener('message', ({ data }: MessageEvent<SqliteResponse>) => {
      this.waiting.get(data.id)?.(data);
      this.waiting.delete(data.id);
    });
    worker.addEventListener('error', ({ message }) => {
      if (worker === this.worker) this.end(message);
    });
    return worker;
  }

  /** Rejects everything that waits for the worker, which no longer answers. */
  private end(message: string): void {
    this.worker?.terminate();
    this.worker = undefined;
    for (const [id, answer] of this.waiting) answer({ id, error: { message, isInUse: false } });
    this.waiting.clear();
  }
}
