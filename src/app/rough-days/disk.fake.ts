import type { DeviceSqliteFake } from '@device/sqlite/device-sqlite.fake';

/** Takes no more writes while it is full. */
export class Disk {
  isFull = false;
  refusedWrites = 0;

  holds(sqlite: DeviceSqliteFake): DeviceSqliteFake {
    const createConnection = sqlite.createConnection.bind(sqlite);
    sqlite.createConnection = async (name) => {
      const connection = await createConnection(name);
      const run = connection.run.bind(connection);
      const query = connection.query.bind(connection);
      connection.run = async (statement, values) => (this.check(statement), run(statement, values));
      connection.query = async (statement, values) => (this.check(statement), query(statement, values));
      return connection;
    };
    return sqlite;
  }

  private check(statement: string): void {
    if (!this.isFull || !/^\s*(INSERT|UPDATE|DELETE)/i.test(statement)) return;
    this.refusedWrites++;
    throw new Error('The disk is full');
  }
}
