import { SqlMigration } from './sql-migration';

export class AddOpenedParametersToStatusChangeActions1798143300000 extends SqlMigration {
  readonly name = 'AddOpenedParametersToStatusChangeActions1798143300000';

  protected readonly forward = [
    `ALTER TABLE "issue_status_change_actions" ADD COLUMN "openedParameters" text`,
  ];

  protected readonly reverse = [`ALTER TABLE "issue_status_change_actions" DROP COLUMN "openedParameters"`];
}
