import { SqlMigration } from './sql-migration';

export class AddServicePeriods1776262982026 extends SqlMigration {
  readonly name = 'AddServicePeriods1776262982026';

  protected readonly forward = [
    `CREATE TABLE "service_periods" (
      "sequentialId" integer NOT NULL,
      "agreementSequentialId" integer NOT NULL,
      "startDate" text,
      "endDate" text,
      "cost" real,
      "comment" text,
      "postpay" boolean,
      "paid" boolean,
      "reminderDate" text,
      PRIMARY KEY ("sequentialId", "agreementSequentialId")
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "service_periods"`];
}
