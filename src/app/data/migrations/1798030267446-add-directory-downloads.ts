import { SqlMigration } from './sql-migration';

export class AddDirectoryDownloads1798030267446 extends SqlMigration {
  readonly name = 'AddDirectoryDownloads1798030267446';

  protected readonly forward = [
    `CREATE TABLE "directory_downloads" (
      "code" text PRIMARY KEY NOT NULL,
      "startedAt" integer NOT NULL,
      "items" text NOT NULL,
      "missing" text NOT NULL
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "directory_downloads"`];
}
