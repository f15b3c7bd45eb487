import { SqlMigration } from './sql-migration';

export class AddCardPropsToEquipment1769685909037 extends SqlMigration {
  readonly name = 'AddCardPropsToEquipment1769685909037';

  protected readonly forward = [
    `ALTER TABLE "equipments" ADD COLUMN "canUpdateAgreements" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canUpdateTypeManufacturerModel" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canUpdateCompanyAndMaintenanceEntity" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canUpdateSerialAndInventoryNumber" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canUpdateCustomParam" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canShowIssues" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canShowAttachments" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canCreateAttachments" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canDeleteAttachments" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canShowCard" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canCreateIssue" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "issuesCount" integer`,
    `ALTER TABLE "equipments" ADD COLUMN "attachmentsCount" integer`,
    `ALTER TABLE "equipments" ADD COLUMN "nestedEquipmentsCount" integer`,
    `ALTER TABLE "equipments" ADD COLUMN "isPlanPresent" boolean`,
    `ALTER TABLE "equipments" ADD COLUMN "canShowPlan" boolean`,
  ];

  protected readonly reverse = [
    `ALTER TABLE "equipments" DROP COLUMN "canShowPlan"`,
    `ALTER TABLE "equipments" DROP COLUMN "isPlanPresent"`,
    `ALTER TABLE "equipments" DROP COLUMN "nestedEquipmentsCount"`,
    `ALTER TABLE "equipments" DROP COLUMN "attachmentsCount"`,
    `ALTER TABLE "equipments" DROP COLUMN "issuesCount"`,
    `ALTER TABLE "equipments" DROP COLUMN "canCreateIssue"`,
    `ALTER TABLE "equipments" DROP COLUMN "canShowCard"`,
    `ALTER TABLE "equipments" DROP COLUMN "canDeleteAttachments"`,
    `ALTER TABLE "equipments" DROP COLUMN "canCreateAttachments"`,
    `ALTER TABLE "equipments" DROP COLUMN "canShowAttachments"`,
    `ALTER TABLE "equipments" DROP COLUMN "canShowIssues"`,
    `ALTER TABLE "equipments" DROP COLUMN "canUpdateCustomParam"`,
    `ALTER TABLE "equipments" DROP COLUMN "canUpdateSerialAndInventoryNumber"`,
    `ALTER TABLE "equipments" DROP COLUMN "canUpdateCompanyAndMaintenanceEntity"`,
    `ALTER TABLE "equipments" DROP COLUMN "canUpdateTypeManufacturerModel"`,
    `ALTER TABLE "equipments" DROP COLUMN "canUpdateAgreements"`,
  ];
}
