import { SqlMigration } from './sql-migration';

export class AddIssueServices1758110742508 extends SqlMigration {
  readonly name = 'AddIssueServices1758110742508';

  protected readonly forward = [
    `CREATE TABLE "issue_services" (
      "sequential_id" integer PRIMARY KEY NOT NULL,
      "issue_sequential_id" integer NOT NULL,
      "quantity" integer NOT NULL,
      "discount" integer NOT NULL,
      "total" integer NOT NULL,
      "total_nds" integer NOT NULL,
      "nds" integer NOT NULL,
      "comment" text NOT NULL,
      "unit" text NOT NULL,
      "can_edit_service" boolean NOT NULL,
      "performer" text,
      "fullpath" text,
      "service" text NOT NULL
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "issue_services"`];
}
