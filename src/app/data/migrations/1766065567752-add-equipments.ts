import { SqlMigration } from './sql-migration';

export class AddEquipments1766065567752 extends SqlMigration {
  readonly name = 'AddEquipments1766065567752';

  protected readonly forward = [
    `CREATE TABLE "equipments" (
      "id" integer PRIMARY KEY NOT NULL,
      "sequentialId" integer NOT NULL,
      "displayName" text NOT NULL,
      "comment" text NOT NULL,
      "parentId" integer,
      "isParent" boolean,
      "companyId" integer,
      "inventoryNumber" text,
      "serialNumber" text,
      "selectedInheritedData" text,
      "equipmentKind" text,
      "equipmentManufacturer" text,
      "equipmentModel" text,
      "company" text,
      "maintenanceEntity" text,
      "agreements" text,
      "parameters" text
    )`,
  ];

  protected readonly reverse = [`DROP TABLE "equipments"`];
}
