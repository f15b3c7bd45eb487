import { SqlMigration } from './sql-migration';

export class MoveIssueStatusAssigneeGroupIdToJson1770887780344 extends SqlMigration {
  readonly name = 'MoveIssueStatusAssigneeGroupIdToJson1770887780344';

  protected readonly forward = [
    `ALTER TABLE "issue_status_change_actions" ADD COLUMN "assignee" TEXT`,
    `ALTER TABLE "issue_status_change_actions" ADD COLUMN "group" TEXT`,
    `UPDATE "issue_status_change_actions" SET "assignee" = json_object('id', "assigneeId") WHERE "assigneeId" IS NOT NULL`,
    `UPDATE "issue_status_change_actions" SET "group" = json_object('id', "groupId") WHERE "groupId" IS NOT NULL`,
    `ALTER TABLE "issue_status_change_actions" DROP COLUMN "assigneeId"`,
    `ALTER TABLE "issue_status_change_actions" DROP COLUMN "groupId"`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "issue_status_change_actions" ADD COLUMN "assigneeId" text`,
    `ALTER TABLE "issue_status_change_actions" ADD COLUMN "groupId" text`,
    `UPDATE "issue_status_change_actions" SET "assigneeId" = "assignee" ->> 'id', "groupId" = "group" ->> 'id'`,
    `ALTER TABLE "issue_status_change_actions" DROP COLUMN "group"`,
    `ALTER TABLE "issue_status_change_actions" DROP COLUMN "assignee"`,
  ];
}
