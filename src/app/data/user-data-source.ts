import type { ConnectionGate } from '@app/core/database/connection-gate';
import { DatabaseLogger, type DatabaseLoggerOptions } from '@app/core/database/database-logger';
import { GatedConnection } from '@app/core/database/gated-connection';
import type { DeviceSqlite, SqliteConnection } from '@device/sqlite/device-sqlite';
import { DataSource, type Driver, type QueryRunner } from 'typeorm';
import { ENTITIES } from './entities/entities';
import { MIGRATIONS } from './migrations/migrations';

/** Opens one agent's database. Opening it runs the migrations. */
export function createUserDataSource(
  sqlite: DeviceSqlite,
  database: string,
  gate: ConnectionGate,
  logging: DatabaseLoggerOptions,
): DataSource {
  const db = new DataSource({
    type: 'capacitor',
    driver: sqlite,
    database,
    mode: 'no-encryption',
    version: 1,
    entities: ENTITIES,
    migrations: MIGRATIONS,
    migrationsRun: true,
    migrationsTransactionMode: 'all',
    logger: new DatabaseLogger(logging),
  });
  separateQueryRunners(db.driver, gate);
  return db;
}

/**
 * The driver gives everybody the same query runner, and so the open transaction of somebody else. Here each piece of
 * work gets its own.
 */
function separateQueryRunners(driver: Driver, gate: ConnectionGate): void {
  const QueryRunnerOfDriver = driver.createQueryRunner('master').constructor as new (
    ...driver: [Driver]
  ) => QueryRunner;
  driver.createQueryRunner = () => {
    const queryRunner = new QueryRunnerOfDriver(driver);
    const connectToAll = queryRunner.connect.bind(queryRunner) as () => Promise<SqliteConnection>;
    let own: Promise<GatedConnection> | undefined;
    const connect = () =>
      (own ??= connectToAll().then((connection) => new GatedConnection(connection, gate)));
    return Object.assign(queryRunner, { connect });
  };
}
