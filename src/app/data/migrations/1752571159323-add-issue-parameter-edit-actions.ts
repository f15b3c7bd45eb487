import { SqlMigration } from './sql-migration';

export class AddIssueParameterEditActions1752571159323 extends SqlMigration {
  readonly name = 'AddIssueParameterEditActions1752571159323';

  protected readonly forward = [
    `CREATE TABLE "issue_parameter_edit_actions" (
      "id" integer PRIMARY KEY AUTOINCREMENT NOT NULL,
      "code" text NOT NULL,
      "name" text NOT NULL,
      "value" text,
      "oldValue" text,
      "fieldType" text NOT NULL,
      "issueSequentialId" integer NOT NULL,
      "issueTitle" text NOT NULL,
      "asyncActionId" text UNIQUE,
      CONSTRAINT "fk_async_action" FOREIGN KEY ("asyncActionId") REFERENCES "async_actions" ("id") ON DELETE CASCADE
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "issue_parameter_edit_actions"`];
}
