import { SqlMigration } from './sql-migration';

export class AddDirectoryValueNamesToIssueParameterEditActions1779977510567 extends SqlMigration {
  readonly name = 'AddDirectoryValueNamesToIssueParameterEditActions1779977510567';

  protected readonly forward = [
    `ALTER TABLE "issue_parameter_edit_actions" ADD COLUMN "valueNames" text`,
    `ALTER TABLE "issue_parameter_edit_actions" ADD COLUMN "oldValueNames" text`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "issue_parameter_edit_actions" DROP COLUMN "oldValueNames"`,
    `ALTER TABLE "issue_parameter_edit_actions" DROP COLUMN "valueNames"`,
  ];
}
