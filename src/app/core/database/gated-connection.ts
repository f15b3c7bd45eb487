import type { SqliteChanges, SqliteConnection, SqliteRow, SqliteValue } from '@device/sqlite/device-sqlite';
import type { ConnectionGate } from './connection-gate';

/**
 * The shared connection as one query runner sees it: the runner has it for itself from the start of a transaction to
 * its end.
 */
export class GatedConnection implements Pick<SqliteConnection, 'execute' | 'run' | 'query'> {
  private leave?: () => void;

  constructor(
    private readonly connection: SqliteConnection,
    private readonly gate: ConnectionGate,
  ) {}

  async execute(statement: string, transaction?: boolean): Promise<SqliteChanges> {
    if (statement.startsWith('BEGIN')) this.leave = await this.gate.enter();
    try {
      const result = await this.pass(() => this.connection.execute(statement, transaction));
      if (statement === 'COMMIT') this.end();
      return result;
    } catch (error) {
      if (statement.startsWith('BEGIN')) this.end();
      throw error;
    } finally {
      if (statement === 'ROLLBACK') this.end();
    }
  }

  run(statement: string, values?: SqliteValue[], transaction?: boolean): Promise<SqliteChanges> {
    return this.pass(() => this.connection.run(statement, values, transaction));
  }

  query(statement: string, values?: SqliteValue[]): Promise<{ values?: SqliteRow[] }> {
    return this.pass(() => this.connection.query(statement, values));
  }

  private pass<T>(work: () => Promise<T>): Promise<T> {
    return this.leave ? work() : this.gate.statement(work);
  }

  private end(): void {
    this.leave?.();
    this.leave = undefined;
  }
}
