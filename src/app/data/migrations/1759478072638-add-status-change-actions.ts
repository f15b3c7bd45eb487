import { SqlMigration } from './sql-migration';

export class AddStatusChangeActions1759478072638 extends SqlMigration {
  readonly name = 'AddStatusChangeActions1759478072638';

  protected readonly forward = [
    `CREATE TABLE "issue_status_change_actions" (
      "id" integer PRIMARY KEY AUTOINCREMENT NOT NULL,
      "statusId" integer NOT NULL,
      "assigneeId" text,
      "groupId" text,
      "isPublic" boolean NOT NULL,
      "activitySource" text NOT NULL,
      "comment" text,
      "delayTo" text,
      "customParameters" text,
      "timeEntry" text,
      "status" text NOT NULL,
      "attachments" text,
      "errors" text,
      "asyncActionId" text UNIQUE,
      CONSTRAINT "fk_async_action" FOREIGN KEY ("asyncActionId") REFERENCES "async_actions" ("id") ON DELETE CASCADE
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "issue_status_change_actions"`];
}
