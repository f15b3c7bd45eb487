import { SqlMigration } from './sql-migration';

const DETAIL_TABLES = [
  'comment_create_actions',
  'checklist_item_check_actions',
  'time_entry_create_actions',
  'issue_parameter_edit_actions',
];

export class RemoveIssueFieldsFromChildTables1755693122000 extends SqlMigration {
  readonly name = 'RemoveIssueFieldsFromChildTables1755693122000';

  protected readonly forward = DETAIL_TABLES.flatMap((table) => [
    `ALTER TABLE "${table}" DROP COLUMN "issueSequentialId"`,
    `ALTER TABLE "${table}" DROP COLUMN "issueTitle"`,
  ]);

  protected readonly reverse = DETAIL_TABLES.flatMap((table) => [
    `ALTER TABLE "${table}" ADD COLUMN "issueSequentialId" integer NOT NULL DEFAULT 0`,
    `ALTER TABLE "${table}" ADD COLUMN "issueTitle" text NOT NULL DEFAULT ''`,
  ]);
}
