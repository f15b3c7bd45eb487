import { SqlMigration } from './sql-migration';

export class AddGapsToHistoryEvents1798078680412 extends SqlMigration {
  readonly name = 'AddGapsToHistoryEvents1798078680412';

  protected readonly forward = [`ALTER TABLE "history_events" ADD COLUMN "hasGapBefore" boolean`];

  protected readonly reverse = [`ALTER TABLE "history_events" DROP COLUMN "hasGapBefore"`];
}
