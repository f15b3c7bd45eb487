import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceSqliteBrowser } from './device-sqlite.browser';
import { DeviceSqlitePhone } from './device-sqlite.phone';

export type SqliteValue = string | number | null;
export type SqliteRow = Record<string, SqliteValue>;

export interface SqliteChanges {
  changes?: { changes?: number; lastId?: number };
}

/** An open database. It runs one statement at a time. */
export interface SqliteConnection {
  open(): Promise<void>;
  close(): Promise<void>;
  execute(statement: string, transaction?: boolean): Promise<SqliteChanges>;
  run(statement: string, values?: SqliteValue[], transaction?: boolean): Promise<SqliteChanges>;
  query(statement: string, values?: SqliteValue[]): Promise<{ values?: SqliteRow[] }>;
}

@Injectable({
  providedIn: 'root',
  useFactory: () => (isPhoneShell() ? new DeviceSqlitePhone() : new DeviceSqliteBrowser()),
})
export abstract class DeviceSqlite {
  abstract start(): Promise<void>;
  /** Prepares the first connection, if that takes time. A failure is reported when a database is opened. */
  abstract warmUp(): void;
  /** Closes connections that were open before the page was reloaded. */
  abstract checkConnectionsConsistency(): Promise<void>;
  /** Rejects with a `DatabaseInUseError` when another page uses the databases. */
  abstract createConnection(
    database: string,
    encrypted: boolean,
    mode: string,
    version: number,
  ): Promise<SqliteConnection>;
  abstract closeConnection(database: string): Promise<void>;
  /** Renames a closed database, so that the next connection begins with an empty one. */
  abstract setAside(database: string): Promise<void>;
}
