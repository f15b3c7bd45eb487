import { SqlMigration } from './sql-migration';

export class AddAsyncActions1741940954490 extends SqlMigration {
  readonly name = 'AddAsyncActions1741940954490';

  protected readonly forward = [
    `CREATE TABLE "async_actions" (
      "id" text PRIMARY KEY NOT NULL,
      "type" text NOT NULL,
      "state" text NOT NULL,
      "createdAt" integer NOT NULL,
      "finishedAt" integer,
      "errorCode" varchar
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "async_actions"`];
}
