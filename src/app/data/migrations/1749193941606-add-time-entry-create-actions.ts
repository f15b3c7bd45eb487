import { SqlMigration } from './sql-migration';

export class AddTimeEntryCreateActions1749193941606 extends SqlMigration {
  readonly name = 'AddTimeEntryCreateActions1749193941606';

  protected readonly forward = [
    `CREATE TABLE "time_entry_create_actions" (
      "id" integer PRIMARY KEY AUTOINCREMENT NOT NULL,
      "formattedSpentTime" text NOT NULL,
      "loggedAt" text NOT NULL,
      "comment" text NOT NULL,
      "customParameters" text NOT NULL,
      "issueSequentialId" integer NOT NULL,
      "issueTitle" text NOT NULL,
      "asyncActionId" text UNIQUE,
      CONSTRAINT "fk_async_action" FOREIGN KEY ("asyncActionId") REFERENCES "async_actions" ("id") ON DELETE CASCADE
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "time_entry_create_actions"`];
}
