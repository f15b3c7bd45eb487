import { SqlMigration } from './sql-migration';

export class AddIssueAssignees1759481683714 extends SqlMigration {
  readonly name = 'AddIssueAssignees1759481683714';

  protected readonly forward = [
    `CREATE TABLE "issue_assignees" (
      "entityId" integer PRIMARY KEY NOT NULL,
      "id" integer,
      "name" text NOT NULL,
      "issueSequentialId" integer NOT NULL,
      "avatar_url" text,
      "items" text,
      "key" text NOT NULL
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "issue_assignees"`];
}
