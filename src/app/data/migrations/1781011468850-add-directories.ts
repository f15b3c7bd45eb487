import { SqlMigration } from './sql-migration';

export class AddDirectories1781011468850 extends SqlMigration {
  readonly name = 'AddDirectories1781011468850';

  protected readonly forward = [
    `CREATE TABLE "directories" (
      "code" text PRIMARY KEY NOT NULL,
      "name" text,
      "items" text NOT NULL,
      "updatedAt" integer NOT NULL
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "directories"`];
}
