import { SqlMigration } from './sql-migration';

export class AddIssueUses1798054614202 extends SqlMigration {
  readonly name = 'AddIssueUses1798054614202';

  protected readonly forward = [
    `CREATE TABLE "issue_uses" ("issueSequentialId" integer PRIMARY KEY NOT NULL, "usedAt" integer NOT NULL)`,
    // It is unknown when the agent last saw these tickets, so they count as seen now.
    `INSERT INTO "issue_uses" SELECT "sequential_id", strftime('%s', 'now') * 1000 FROM "issues"`,
  ];

  protected readonly reverse = [`DROP TABLE "issue_uses"`];
}
