import { SqlMigration } from './sql-migration';

export class AddTimeEntry1749197620314 extends SqlMigration {
  readonly name = 'AddTimeEntry1749197620314';

  protected readonly forward = [
    `CREATE TABLE "time_entries" (
      "id" integer PRIMARY KEY NOT NULL,
      "issue_id" integer NOT NULL,
      "issue_sequential_id" integer NOT NULL,
      "spent_time" integer NOT NULL,
      "comment" text NOT NULL,
      "logged_at" text NOT NULL,
      "parameters" text NOT NULL,
      "employee" text NOT NULL
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "time_entries"`];
}
