import { SqlMigration } from './sql-migration';

export class AddReplacesSentToAsyncActions1798012876000 extends SqlMigration {
  readonly name = 'AddReplacesSentToAsyncActions1798012876000';

  protected readonly forward = [`ALTER TABLE "async_actions" ADD COLUMN "replacesSent" boolean`];

  protected readonly reverse = [`ALTER TABLE "async_actions" DROP COLUMN "replacesSent"`];
}
