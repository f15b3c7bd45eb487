import init, { type Sqlite3Static } from '@sqlite.org/sqlite-wasm';
import type { SqliteValue } from './device-sqlite';
import type { SqliteEngine } from './engine-connection';
import { EngineSqlite } from './engine-sqlite';
import { SqliteFile } from './sqlite-file';

let sqlite3: Promise<Sqlite3Static> | undefined;
let lastDisk = 0;
/** How often each file was given up for a new one. */
const setAside = new Map<string, number>();

/** The real engine on files in memory. */
export class DeviceSqliteFake extends EngineSqlite<MemoryEngine> {
  constructor(private readonly disk = ++lastDisk) {
    super(new MemoryEngine(disk));
  }

  /** The device after the app was killed: the files are there, the connections are not. */
  restarted(): DeviceSqliteFake {
    this.engine.kill();
    return new DeviceSqliteFake(this.disk);
  }
}

class MemoryEngine implements SqliteEngine {
  private readonly files = new Map<string, SqliteFile>();

  constructor(private readonly disk: number) {}

  warmUp(): void {
    sqlite3 ??= init();
  }

  async open(name: string): Promise<void> {
    const engine = await (sqlite3 ??= init());
    this.files.set(name, new SqliteFile(engine, new engine.oo1.DB(this.path(name), 'c')));
  }

  run(name: string, sql: string, values?: SqliteValue[]) {
    const file = this.files.get(name);
    return Promise.resolve().then(() => {
      if (!file) throw new Error(`The database ${name} is not open.`);
      return file.run(sql, values);
    });
  }

  close(name: string): Promise<void> {
    this.files.get(name)?.close();
    this.files.delete(name);
    return Promise.resolve();
  }

  setAside(name: string): Promise<void> {
    const file = `${this.disk}-${name}`;
    setAside.set(file, (setAside.get(file) ?? 0) + 1);
    return Promise.resolve();
  }

  kill(): void {
    for (const name of this.files.keys()) void this.close(name);
  }

  private path(name: string): string {
    const file = `${this.disk}-${name}`;
    return `/${file}-${setAside.get(file) ?? 0}`;
  }
}
