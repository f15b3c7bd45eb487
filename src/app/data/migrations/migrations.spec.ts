import { createUserDataSource } from '@app/data/user-data-source';
import { ConnectionGate } from '@app/core/database/connection-gate';
import type { SqliteConnection, SqliteRow, SqliteValue } from '@device/sqlite/device-sqlite';
import { DeviceSqliteFake } from '@device/sqlite/device-sqlite.fake';
import type { QueryRunner } from 'typeorm';
import { MIGRATIONS } from './migrations';

type Tables = Record<string, SqliteRow[]>;

/** Columns that later migrations moved: from the details of a queued action to the action, and into JSON objects. */
const MOVED_COLUMNS = ['issueSequentialId', 'issueTitle', 'assigneeId', 'groupId'];

const steps = MIGRATIONS.map((Migration) => new Migration());

async function tablesOf(connection: SqliteConnection): Promise<Tables> {
  const { values = [] } = await connection.query(
    `SELECT m.name AS "table", c.name, c.type, c."notnull", c.dflt_value, c.pk
     FROM sqlite_master AS m, pragma_table_info(m.name) AS c
     WHERE m.type = 'table' AND m.name NOT IN ('migrations', 'sqlite_sequence') ORDER BY m.name, c.cid`,
  );
  const tables: Tables = {};
  for (const { table, ...column } of values) (tables[String(table)] ??= []).push(column);
  return tables;
}

/** A value that any table takes, told apart by column. */
function valueFor(table: string, { name, type, pk }: SqliteRow): SqliteValue {
  if (name === 'asyncActionId' || (table === 'async_actions' && pk)) return 'action';
  if (name === 'type') return 'AddCommentEvent';
  return /INTEGER|REAL|boolean/i.test(String(type)) ? 7 : `"${String(name)}"`;
}

async function fill(connection: SqliteConnection): Promise<Tables> {
  const rows: Tables = {};
  for (const [table, columns] of Object.entries(await tablesOf(connection))) {
    const row: SqliteRow = Object.fromEntries(
      columns.map((column) => [String(column['name']), valueFor(table, column)]),
    );
    const names = Object.keys(row).map((name) => `"${name}"`);
    const marks = names.map(() => '?');
    await connection.run(
      `INSERT INTO "${table}" (${names.join()}) VALUES (${marks.join()})`,
      Object.values(row),
    );
    rows[table] = [row];
  }
  return rows;
}

/** A database as an app that knew only the first steps left it, with a row in every table. */
async function olderDatabase(device: DeviceSqliteFake, stepsTaken: number): Promise<Tables> {
  const connection = await device.createConnection('old');
  await connection.open();
  await connection.execute(
    `CREATE TABLE "migrations" ("id" integer PRIMARY KEY AUTOINCREMENT NOT NULL, "timestamp" bigint NOT NULL, "name" varchar NOT NULL)`,
  );
  for (const step of steps.slice(0, stepsTaken)) {
    await step.up({ query: (statement: string) => connection.query(statement) } as unknown as QueryRunner);
    await connection.run(`INSERT INTO "migrations" ("timestamp", "name") VALUES (?, ?)`, [
      Number(step.name.slice(-13)),
      step.name,
    ]);
  }
  const rows = await fill(connection);
  await connection.close();
  return rows;
}

const openDatabase = async (device: DeviceSqliteFake, name: string) =>
  createUserDataSource(device, name, new ConnectionGate(), {
    logsQueries: false,
    report: () => undefined,
  }).initialize();

describe('migrations', () => {
  it('make the tables that the entities describe', async () => {
    const device = new DeviceSqliteFake();
    const db = await openDatabase(device, 'fresh');
    const connection = await device.createConnection('fresh');
    await connection.open();
    const tables = await tablesOf(connection);

    const expectedTables = db.entityMetadatas.map(({ tableName }) => tableName);
    expect(Object.keys(tables)).toEqual(expectedTables.sort());
    for (const { tableName, columns } of db.entityMetadatas) {
      const described = columns.map((column) => ({
        name: column.databaseName,
        isRequired: !column.isNullable,
        isKey: column.isPrimary,
      }));
      const made = tables[tableName].map(({ name, notnull, pk }) => ({
        name,
        isRequired: Boolean(notnull),
        isKey: Boolean(pk),
      }));
      expect(made, tableName).toEqual(described);
    }
  });

  it('bring a database of any age up to date with its rows', { timeout: 60_000 }, async () => {
    const fresh = new DeviceSqliteFake();
    await openDatabase(fresh, 'old');
    const connectionTo = (device: DeviceSqliteFake) => device.createConnection('old');

    for (let stepsTaken = 0; stepsTaken <= steps.length; stepsTaken++) {
      const device = new DeviceSqliteFake();
      const before = await olderDatabase(device, stepsTaken);
      const db = await openDatabase(device, 'old');

      expect(await tablesOf(await connectionTo(device))).toEqual(await tablesOf(await connectionTo(fresh)));
      expect(await db.query('SELECT count(*) AS n FROM "migrations"')).toEqual([{ n: steps.length }]);
      for (const [table, [row]] of Object.entries(before)) {
        const [after] = await db.query<SqliteRow[]>(`SELECT * FROM "${table}"`);
        const kept = Object.entries(row).filter(([name]) => !MOVED_COLUMNS.includes(name) || name in after);
        expect(after, `${table} after step ${stepsTaken}`).toMatchObject(Object.fromEntries(kept));
        if (table === 'async_actions' && 'comment_create_actions' in before) {
          expect(after).toMatchObject({ issueSequentialId: 7, issueTitle: '"issueTitle"' });
        }
        if ('assigneeId' in row) {
          expect(after).toMatchObject({
            assignee: '{"id":"\\"assigneeId\\""}',
            group: '{"id":"\\"groupId\\""}',
          });
        }
      }
    }
  });

  it('can be taken back, with rows in every table', async () => {
    const device = new DeviceSqliteFake();
    await olderDatabase(device, steps.length);
    const db = await openDatabase(device, 'old');
    for (const _step of steps) await db.undoLastMigration();
    expect(await tablesOf(await device.createConnection('old'))).toEqual({});
  });
});
