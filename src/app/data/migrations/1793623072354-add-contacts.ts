import { SqlMigration } from './sql-migration';

export class AddContacts1793623072354 extends SqlMigration {
  readonly name = 'AddContacts1793623072354';

  protected readonly forward = [
    `CREATE TABLE "contacts" (
      "id" integer PRIMARY KEY NOT NULL,
      "sequentialId" integer NOT NULL,
      "fullName" text NOT NULL,
      "position" text,
      "company" text,
      "comment" text,
      "defaultAssignee" text,
      "defaultAssigneeGroup" text,
      "defaultAssigneeId" integer,
      "telegramUsername" text,
      "email" text,
      "phone" text,
      "mobilePhone" text,
      "parameters" text,
      "type" text,
      "canShowIssues" boolean,
      "issuesCount" integer
    )`,
    `CREATE TABLE "contact_owner_links" (
      "ownerType" text NOT NULL,
      "ownerSequentialId" integer NOT NULL,
      "contactId" integer NOT NULL,
      "isExternalObserver" boolean NOT NULL,
      PRIMARY KEY ("ownerType", "ownerSequentialId", "contactId")
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "contact_owner_links"`, `DROP TABLE "contacts"`];
}
