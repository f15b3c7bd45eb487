import { SqlMigration } from './sql-migration';

export class AddErrorsToChecklistItemCheckActions1789484839379 extends SqlMigration {
  readonly name = 'AddErrorsToChecklistItemCheckActions1789484839379';

  protected readonly forward = [`ALTER TABLE "checklist_item_check_actions" ADD COLUMN "errors" text`];

  protected readonly reverse = [`ALTER TABLE "checklist_item_check_actions" DROP COLUMN "errors"`];
}
