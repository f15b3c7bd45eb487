import { SqlMigration } from './sql-migration';

export class AddCompletionFieldsToChecklistItemCheckActions1778746556000 extends SqlMigration {
  readonly name = 'AddCompletionFieldsToChecklistItemCheckActions1778746556000';

  protected readonly forward = [
    `ALTER TABLE "checklist_item_check_actions" ADD COLUMN "completionOptionId" integer`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "checklist_item_check_actions" DROP COLUMN "completionOptionId"`,
  ];
}
