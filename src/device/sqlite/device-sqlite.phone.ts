import type { SQLiteConnection, SQLiteDBConnection } from '@capacitor-community/sqlite';
import type { DeviceSqlite } from './device-sqlite';

export class DeviceSqlitePhone implements DeviceSqlite {
  private plugin?: Promise<SQLiteConnection>;

  async start(): Promise<void> {
    await this.started();
  }

  /** The phone's SQLite needs no preparation. */
  warmUp(): void {}

  async checkConnectionsConsistency(): Promise<void> {
    await (await this.started()).checkConnectionsConsistency();
  }

  async createConnection(
    database: string,
    encrypted: boolean,
    mode: string,
    version: number,
  ): Promise<SQLiteDBConnection> {
    const plugin = await this.started();
    // After an interrupted sign-in the connection is still open, and the plugin refuses a second one.
    const { result: isLeftOpen } = await plugin.isConnection(database, false);
    if (isLeftOpen) await plugin.closeConnection(database, false);
    return plugin.createConnection(database, encrypted, mode, version, false);
  }

  async closeConnection(database: string): Promise<void> {
    await (await this.started()).closeConnection(database, false);
  }

  async setAside(database: string): Promise<void> {
    const connection = await this.createConnection(database, false, 'no-encryption', 1);
    const { url } = await connection.getUrl();
    await this.closeConnection(database);
    if (!url) throw new Error(`The database ${database} has no file.`);
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const [, file] = url.split('/databases/');
    const from = file ? `../databases/${file}` : url;
    // With its full path Android would take the file for one of the agent's own, and ask for permission.
    const directories = file ? { directory: Directory.Data, toDirectory: Directory.Data } : {};
    await Filesystem.rename({ from, to: `${from}-${Date.now()}`, ...directories });
  }

  /** Shared, since the plugin's object knows only connections that it has made itself. */
  private started(): Promise<SQLiteConnection> {
    return (this.plugin ??= import('@capacitor-community/sqlite').then(
      ({ CapacitorSQLite, SQLiteConnection }) => new SQLiteConnection(CapacitorSQLite),
    ));
  }
}
