import type { SqliteChanges, SqliteConnection, SqliteRow, SqliteValue } from './device-sqlite';
import type { StatementResult } from './sqlite-file';

/** The part of the WebAssembly engine that a connection needs. */
export interface SqliteEngine {
  warmUp(): void;
  open(name: string): Promise<void>;
  run(name: string, sql: string, values?: SqliteValue[]): Promise<StatementResult>;
  close(name: string): Promise<void>;
  setAside(name: string): Promise<void>;
}

/** A connection to the WebAssembly engine. It behaves like the phone's plugin. */
export class EngineConnection implements SqliteConnection {
  constructor(
    private readonly engine: SqliteEngine,
    private readonly name: string,
  ) {}

  open(): Promise<void> {
    return this.engine.open(this.name);
  }

  close(): Promise<void> {
    return this.engine.close(this.name);
  }

  execute(statement: string): Promise<SqliteChanges> {
    return this.run(statement);
  }

  async run(statement: string, values?: SqliteValue[]): Promise<SqliteChanges> {
    const { changes, lastId } = await this.engine.run(this.name, statement, values);
    return { changes: { changes, lastId } };
  }

  async query(statement: string, values?: SqliteValue[]): Promise<{ values: SqliteRow[] }> {
    const { columns, rows } = await this.engine.run(this.name, statement, values);
    return { values: rows.map((row) => Object.fromEntries(row.map((value, at) => [columns[at], value]))) };
  }
}
