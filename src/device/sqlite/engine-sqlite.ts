import type { DeviceSqlite, SqliteConnection } from './device-sqlite';
import { EngineConnection, type SqliteEngine } from './engine-connection';

/** Databases of the WebAssembly engine. */
export abstract class EngineSqlite<Engine extends SqliteEngine> implements DeviceSqlite {
  constructor(protected readonly engine: Engine) {}

  /** The engine is large, so it loads with the first database and not with the sign-in page. */
  start(): Promise<void> {
    return Promise.resolve();
  }

  warmUp(): void {
    this.engine.warmUp();
  }

  /** The engine ends with its page and leaves nothing open. */
  checkConnectionsConsistency(): Promise<void> {
    return Promise.resolve();
  }

  createConnection(name: string): Promise<SqliteConnection> {
    return Promise.resolve(new EngineConnection(this.engine, name));
  }

  closeConnection(name: string): Promise<void> {
    return this.engine.close(name);
  }

  setAside(name: string): Promise<void> {
    return this.engine.setAside(name);
  }
}
