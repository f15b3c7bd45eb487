import type { MigrationInterface, QueryRunner } from 'typeorm';

/**
 * A step in the life of the agents' databases. Steps are never changed once they are out: databases in the
 * field have them recorded by name. The name is written out because class names don't survive minifying.
 */
export abstract class SqlMigration implements MigrationInterface {
  /** Ends in the 13-digit timestamp that sets the order. */
  abstract readonly name: string;
  protected abstract readonly forward: readonly string[];
  protected abstract readonly reverse: readonly string[];

  up(queryRunner: QueryRunner): Promise<void> {
    return run(queryRunner, this.forward);
  }

  down(queryRunner: QueryRunner): Promise<void> {
    return run(queryRunner, this.reverse);
  }
}

async function run(queryRunner: QueryRunner, statements: readonly string[]): Promise<void> {
  for (const statement of statements) await queryRunner.query(statement);
}
