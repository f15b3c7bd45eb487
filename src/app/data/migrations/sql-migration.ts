import type { MigrationInterface, QueryRunner } from 'typeorm';

/**
 * One change of the agents' databases. Never change a migration that customers have: their databases have recorded it
 * by name. The name is a text since class names don't survive minifying.
 */
export abstract class SqlMigration implements MigrationInterface {
  /** Ends in the 13 digits of the time that sets the order. */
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
