import { SqlMigration } from './sql-migration';

export class AddIssueFieldsToAsyncActions1755693120000 extends SqlMigration {
  readonly name = 'AddIssueFieldsToAsyncActions1755693120000';

  protected readonly forward = [
    `ALTER TABLE "async_actions" ADD COLUMN "issueSequentialId" integer`,
    `ALTER TABLE "async_actions" ADD COLUMN "issueTitle" text`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "async_actions" DROP COLUMN "issueTitle"`,
    `ALTER TABLE "async_actions" DROP COLUMN "issueSequentialId"`,
  ];
}
