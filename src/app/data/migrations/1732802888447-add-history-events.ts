import { SqlMigration } from './sql-migration';

export class AddHistoryEvents1732802888447 extends SqlMigration {
  readonly name = 'AddHistoryEvents1732802888447';

  protected readonly forward = [
    `CREATE TABLE "history_events" (
      "id" integer PRIMARY KEY NOT NULL,
      "type" text NOT NULL CHECK ("type" IN ('AddAttachmentsEvent', 'AddCommentEvent')),
      "attachmentsCount" integer,
      "attachments" text,
      "author" text,
      "content" varchar NOT NULL,
      "createdAt" varchar NOT NULL,
      "issueSequentialId" integer NOT NULL,
      "isPublic" boolean NOT NULL,
      "edited" boolean,
      "sendToPartner" boolean
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "history_events"`];
}
