import { SqlMigration } from './sql-migration';

export class MakeTimeEntryEmployeeNullable1765975775359 extends SqlMigration {
  readonly name = 'MakeTimeEntryEmployeeNullable1765975775359';

  protected readonly forward = [
    `ALTER TABLE "time_entries" ADD COLUMN "employee_temp" TEXT`,
    `UPDATE "time_entries" SET "employee_temp" = "employee"`,
    `ALTER TABLE "time_entries" DROP COLUMN "employee"`,
    `ALTER TABLE "time_entries" RENAME COLUMN "employee_temp" TO "employee"`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "time_entries" ADD COLUMN "employee_temp" text NOT NULL DEFAULT 'null'`,
    `UPDATE "time_entries" SET "employee_temp" = "employee" WHERE "employee" IS NOT NULL`,
    `ALTER TABLE "time_entries" DROP COLUMN "employee"`,
    `ALTER TABLE "time_entries" RENAME COLUMN "employee_temp" TO "employee"`,
  ];
}
