import { SqlMigration } from './sql-migration';

const DETAIL_TABLES = [
  'comment_create_actions',
  'checklist_item_check_actions',
  'time_entry_create_actions',
  'issue_parameter_edit_actions',
];

export class MigrateIssueFieldsFromChildTables1755693121000 extends SqlMigration {
  readonly name = 'MigrateIssueFieldsFromChildTables1755693121000';

  protected readonly forward = DETAIL_TABLES.map(
    (table) => `UPDATE "async_actions"
      SET "issueSequentialId" = "detail"."issueSequentialId", "issueTitle" = "detail"."issueTitle"
      FROM "${table}" AS "detail"
      WHERE "detail"."asyncActionId" = "async_actions"."id"`,
  );

  protected readonly reverse = DETAIL_TABLES.map(
    (table) => `UPDATE "${table}"
      SET "issueSequentialId" = "action"."issueSequentialId", "issueTitle" = "action"."issueTitle"
      FROM "async_actions" AS "action"
      WHERE "action"."id" = "${table}"."asyncActionId"
        AND "action"."issueSequentialId" IS NOT NULL AND "action"."issueTitle" IS NOT NULL`,
  );
}
