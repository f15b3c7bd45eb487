import { SqlMigration } from './sql-migration';

export class AddWarehouses1791276742787 extends SqlMigration {
  readonly name = 'AddWarehouses1791276742787';

  protected readonly forward = [
    `CREATE TABLE "warehouses" (
      "id" integer PRIMARY KEY NOT NULL,
      "sequentialId" integer NOT NULL,
      "name" text NOT NULL,
      "active" boolean NOT NULL,
      "externalId" text,
      "assignees" text NOT NULL,
      "observers" text NOT NULL,
      "remaindersCount" integer,
      "equipmentsCount" integer,
      "policies" text
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "warehouses"`];
}
