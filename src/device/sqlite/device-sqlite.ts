import { Injectable } from '@angular/core';
import { isPhoneShell } from '../phone-shell';
import { DeviceSqliteBrowser } from './device-sqlite.browser';
import { DeviceSqlitePhone } from './device-sqlite.phone';

export type SqliteValue = string | number | null;
export type SqliteRow = Record<string, SqliteValue>;

export interface SqliteChanges {
  changes?: { changes?: number; lastId?: number };
}

/** What the object-relational layer asks of an open database. One statement at a time. */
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
  /** Loads what the first connection needs, if that takes time. Whatever fails here shows when a database opens. */
  abstract warmUp(): void;
  /** Closes what an earlier life of the page left open. */
  abstract checkConnectionsConsistency(): Promise<void>;
  /** Rejects with a `DatabaseInUseError` when another page keeps the databases to itself. */
  abstract createConnection(
    database: string,
    encrypted: boolean,
    mode: string,
    version: number,
  ): Promise<SqliteConnection>;
  abstract closeConnection(database: string): Promise<void>;
  /** Gives a closed database another name, so that the next connection begins an empty one. */
  abstract setAside(database: string): Promise<void>;
}
