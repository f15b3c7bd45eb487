import init, { type Database, type Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

type Value = string | number | null;
export type Row = Record<string, Value>;

let engine: Promise<Sqlite3Static> | undefined;

/** A database of the real engine. It works in memory, and its file is written when it closes. */
export class DatabaseFile {
  private constructor(
    private readonly sqlite3: Sqlite3Static,
    private readonly database: Database,
    private readonly path: string,
  ) {}

  static async open(path: string): Promise<DatabaseFile> {
    const sqlite3 = await (engine ??= init());
    const database = new sqlite3.oo1.DB(':memory:');
    if (existsSync(path)) load(sqlite3, database, new Uint8Array(readFileSync(path)));
    database.exec('PRAGMA foreign_keys = ON');
    return new DatabaseFile(sqlite3, database, path);
  }

  /** Returns the number of changed rows. */
  execute(sql: string): number {
    const before = this.database.changes(true);
    this.database.exec(sql);
    return this.database.changes(true) - before;
  }

  run(sql: string, values: Value[]): { changes: number; lastId: number } {
    const before = this.database.changes(true);
    this.database.exec({ sql, bind: values.length ? values : undefined });
    const lastId = Number(this.sqlite3.capi.sqlite3_last_insert_rowid(this.database.pointer!));
    return { changes: this.database.changes(true) - before, lastId };
  }

  query(sql: string, values: Value[]): Row[] {
    return this.database.selectObjects(sql, values.length ? values : undefined) as Row[];
  }

  /** What an unfinished transaction has written is lost, also when the app is ended in the middle. */
  close(): void {
    const { capi } = this.sqlite3;
    if (!capi.sqlite3_get_autocommit(this.database.pointer!)) this.database.exec('ROLLBACK');
    writeFileSync(this.path, capi.sqlite3_js_db_export(this.database.pointer!));
    this.database.close();
  }
}

function load({ capi, wasm }: Sqlite3Static, database: Database, bytes: Uint8Array): void {
  const { SQLITE_DESERIALIZE_FREEONCLOSE, SQLITE_DESERIALIZE_RESIZEABLE } = capi;
  const flags = SQLITE_DESERIALIZE_FREEONCLOSE | SQLITE_DESERIALIZE_RESIZEABLE;
  const place = wasm.allocFromTypedArray(bytes);
  const code = capi.sqlite3_deserialize(database.pointer!, 'main', place, bytes.length, bytes.length, flags);
  database.checkRc(code);
}
