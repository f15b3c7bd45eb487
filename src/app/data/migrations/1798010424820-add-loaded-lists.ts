import { SqlMigration } from './sql-migration';

export class AddLoadedLists1798010424820 extends SqlMigration {
  readonly name = 'AddLoadedLists1798010424820';

  protected readonly forward = [`CREATE TABLE "loaded_lists" ("name" text PRIMARY KEY NOT NULL)`];

  protected readonly reverse = [`DROP TABLE "loaded_lists"`];
}
