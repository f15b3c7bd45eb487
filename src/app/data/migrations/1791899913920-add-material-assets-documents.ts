import { SqlMigration } from './sql-migration';

export class AddMaterialAssetsDocuments1791899913920 extends SqlMigration {
  readonly name = 'AddMaterialAssetsDocuments1791899913920';

  protected readonly forward = [
    `CREATE TABLE "material_assets_documents" (
      "id" integer PRIMARY KEY NOT NULL,
      "sequentialId" integer NOT NULL,
      "docType" text NOT NULL,
      "state" text NOT NULL,
      "accountedAt" text NOT NULL,
      "createdAt" text NOT NULL,
      "fromWarehouse" text,
      "toWarehouse" text,
      "author" text NOT NULL,
      "description" text,
      "issueSequentialId" integer,
      "company" text,
      "equipmentsCount" integer,
      "documentItemsCount" integer,
      "equipmentCompanyAction" text
    )`,
    `CREATE TABLE "material_assets_document_items" (
      "id" integer PRIMARY KEY NOT NULL,
      "documentSequentialId" integer NOT NULL,
      "nomenclatureItemId" integer NOT NULL,
      "quantity" integer NOT NULL,
      "name" text NOT NULL,
      "unit" text NOT NULL,
      "vendorCode" text,
      "itemType" text NOT NULL,
      "fromWarehouseRemainders" integer,
      "toWarehouseRemainders" integer
    )`,
    `CREATE TABLE "material_assets_document_equipments" (
      "documentSequentialId" integer NOT NULL,
      "equipmentId" integer NOT NULL,
      PRIMARY KEY ("documentSequentialId", "equipmentId")
    )`,
  ];

  protected readonly reverse = [
    `DROP TABLE "material_assets_document_equipments"`,
    `DROP TABLE "material_assets_document_items"`,
    `DROP TABLE "material_assets_documents"`,
  ];
}
