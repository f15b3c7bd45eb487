import { SqlMigration } from './sql-migration';

export class AddPreloadedStatuses1759324359304 extends SqlMigration {
  readonly name = 'AddPreloadedStatuses1759324359304';

  protected readonly forward = [
    `CREATE TABLE "status_transition_forms" (
      "id" integer PRIMARY KEY AUTOINCREMENT NOT NULL,
      "status" text NOT NULL,
      "issueSequentialId" integer NOT NULL,
      "parameters" text NOT NULL,
      "showAttachmentsWidget" integer NOT NULL DEFAULT 0,
      "showTimeEntryWidget" integer NOT NULL DEFAULT 0,
      "showAssigneeWidget" integer NOT NULL DEFAULT 0,
      "attachmentsRequired" integer NOT NULL DEFAULT 0,
      "timeEntryRequired" integer NOT NULL DEFAULT 0,
      "assigneeRequired" integer NOT NULL DEFAULT 0,
      "checkListIsFilled" integer NOT NULL DEFAULT 0
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "status_transition_forms"`];
}
