import { SqlMigration } from './sql-migration';

export class AddCommentCreateActions1741942369968 extends SqlMigration {
  readonly name = 'AddCommentCreateActions1741942369968';

  protected readonly forward = [
    `CREATE TABLE "comment_create_actions" (
      "id" integer PRIMARY KEY AUTOINCREMENT NOT NULL,
      "content" text NOT NULL,
      "isPublic" boolean NOT NULL,
      "sendToPartner" boolean NOT NULL,
      "issueSequentialId" integer NOT NULL,
      "issueTitle" text NOT NULL,
      "files" text NOT NULL,
      "author" text NOT NULL,
      "asyncActionId" text UNIQUE,
      CONSTRAINT "fk_async_action" FOREIGN KEY ("asyncActionId") REFERENCES "async_actions" ("id") ON DELETE CASCADE
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "comment_create_actions"`];
}
