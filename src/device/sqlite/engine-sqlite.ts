import type { DeviceSqlite, SqliteConnection } from './device-sqlite';
import { EngineConnection, type SqliteEngine } from './engine-connection';

/** Databases of the WebAssembly engine. */
export abstract class EngineSqlite<Engine extends SqliteEngine> implements DeviceSqlite {
  constructor(protected readonly engine: Engine) {}

  /** Loads the engine, which is large, with the first database and not with the sign-in page. */
  start(): Promise<void> {
    return Promise.resolve();
  }

  warmUp(): void {
    this.engine.warmUp();
  }

  /** Does nothing: the engine ends with its page, and all connections with it. */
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
