import type { Database, Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { SqliteValue } from './device-sqlite';

export interface StatementResult {
  columns: string[];
  rows: SqliteValue[][];
  changes: number;
  lastId: number;
}

/** An open database of the WebAssembly engine. Its thread is blocked while it works. */
export class SqliteFile {
  constructor(
    private readonly sqlite3: Sqlite3Static,
    private readonly database: Database,
  ) {}

  run(sql: string, values: SqliteValue[] = []): StatementResult {
    const statement = this.database.prepare(sql);
    try {
      if (values.length) statement.bind(values);
      const rows: SqliteValue[][] = [];
      while (statement.step()) rows.push(statement.get([]) as SqliteValue[]);
      return {
        columns: statement.columnCount ? statement.getColumnNames() : [],
        rows,
        changes: this.database.changes(),
        lastId: Number(this.sqlite3.capi.sqlite3_last_insert_rowid(this.database.pointer!)),
      };
    } finally {
      statement.finalize();
    }
  }

  close(): void {
    this.database.close();
  }
}
