import { SqlMigration } from './sql-migration';

export class AddPublicForPartnerFields1794235580611 extends SqlMigration {
  readonly name = 'AddPublicForPartnerFields1794235580611';

  protected readonly forward = [
    `ALTER TABLE "issues" ADD COLUMN "can_set_public_for_partner" boolean`,
    `ALTER TABLE "comment_create_actions" ADD COLUMN "publicForPartner" boolean NOT NULL DEFAULT 0`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "comment_create_actions" DROP COLUMN "publicForPartner"`,
    `ALTER TABLE "issues" DROP COLUMN "can_set_public_for_partner"`,
  ];
}
