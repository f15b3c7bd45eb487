import { SqlMigration } from './sql-migration';

export class AddRepeatedFieldsToIssue1749193707349 extends SqlMigration {
  readonly name = 'AddRepeatedFieldsToIssue1749193707349';

  protected readonly forward = [
    `ALTER TABLE "issues" ADD COLUMN "repeat_at" varchar`,
    `ALTER TABLE "issues" ADD COLUMN "repeat_period_type" varchar`,
    `ALTER TABLE "issues" ADD COLUMN "repeat_period" integer`,
    `ALTER TABLE "issues" ADD COLUMN "copy_checklist_from_previous" boolean`,
    `ALTER TABLE "issues" ADD COLUMN "repeated_from_issue" jsonb`,
    `ALTER TABLE "issues" ADD COLUMN "repeated_to_issue" jsonb`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "issues" DROP COLUMN "repeated_to_issue"`,
    `ALTER TABLE "issues" DROP COLUMN "repeated_from_issue"`,
    `ALTER TABLE "issues" DROP COLUMN "copy_checklist_from_previous"`,
    `ALTER TABLE "issues" DROP COLUMN "repeat_period"`,
    `ALTER TABLE "issues" DROP COLUMN "repeat_period_type"`,
    `ALTER TABLE "issues" DROP COLUMN "repeat_at"`,
  ];
}
