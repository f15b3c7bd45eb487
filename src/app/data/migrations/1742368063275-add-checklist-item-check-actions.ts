import { SqlMigration } from './sql-migration';

export class AddChecklistItemCheckActions1742368063275 extends SqlMigration {
  readonly name = 'AddChecklistItemCheckActions1742368063275';

  protected readonly forward = [
    `CREATE TABLE "checklist_item_check_actions" (
      "id" integer PRIMARY KEY AUTOINCREMENT NOT NULL,
      "itemId" integer,
      "itemName" text,
      "text" text,
      "string" text,
      "quantity" text,
      "files" text,
      "issueSequentialId" integer NOT NULL,
      "issueTitle" text NOT NULL,
      "activitySource" text NOT NULL,
      "asyncActionId" text UNIQUE,
      CONSTRAINT "fk_async_action" FOREIGN KEY ("asyncActionId") REFERENCES "async_actions" ("id") ON DELETE CASCADE
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "checklist_item_check_actions"`];
}
